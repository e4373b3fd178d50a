using Strivane.Carrom;
using Strivane.Game;
using Strivane.Game.Modes.Offline;

namespace Strivane.Bench;

/// <summary>A full break as the game plays it: how many hits are heard, and whether their sum is too loud for the speakers.</summary>
public sealed class Sounds : Benchmark
{
    const float FullPower = 30, Aside = 0.3f;

    int hits;

    public override string Name => "sounds";

    public override IEnumerable<(string, double, string)> Run()
    {
        var mixer = new Mixer();
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Settings.Set(Constant.keySound, 1);
            GameManager.Instance.gameType = GameType.blackAndWhite;
            app.Scenes.Load("LocalModeScene");
        }, parts: new() { Sound = new(mixer), Random = new(1) });
        stage.Step(2);
        var match = stage.App.Do(static () => LocalVsGameStateMain.Instance!.Match);
        match.FixFormation();
        stage.Until(() => match.CanShoot);
        mixer.Started.Clear();
        hits = 0;
        match.Engine.eventData.onStrikerCollideWith += (_, _) => hits++;
        match.Engine.eventData.onCoinCollideWith += Count;

        var clipped = 0;
        stage.App.Do(() => match.Shoot(new(Aside, FullPower)));
        while (match.Engine.GetCurrentState() == EngineState.InPhysicsLoop)
        {
            stage.Step();
            clipped += mixer.Play(TestStage.FrameTime).Count(static sample => Math.Abs(sample) > 1);
        }
        yield return (Name + "-started", mixer.Started.Count(static clip => clip.Contains("Hit")), $"of {hits} hits");
        yield return (Name + "-clipped", clipped, "samples");
    }

    // Both pucks tell of a hit.
    void Count(Coin coin, Entity other)
    {
        if (other is Board || (other is Coin && coin.id < other.id)) hits++;
    }
}
