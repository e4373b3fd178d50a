namespace Strivane.Game;

/// <summary>Fireworks above a result, one burst after another. They burn out, so that a result that is left standing rests.</summary>
public sealed class Fireworks : Node
{
    const float GrowTime = 0.35f, FadeTime = 0.5f, Pause = 0.4f, Sinks = 20, Aside = 800;
    const int Bursts = 15;

    public Fireworks() : base("FireworkObj")
    {
        Active = false;
        TakesTouches = false;
    }

    /// <summary>The last burst has faded.</summary>
    public Signal BurntOut { get; } = new();

    protected override void OnShow() => Run(Light());
    protected override void OnHide() => DestroyChildren();

    IEnumerable<Wait> Light()
    {
        for (var i = 0; i < Bursts; i++)
        {
            Burst();
            yield return Wait.Seconds(Pause);
        }
        yield return Wait.Seconds(FadeTime);
        BurntOut.Raise();
    }

    void Burst()
    {
        var x = 860 * (App.Random.NextSingle() - 0.5f);
        var y = -160 - 340 * App.Random.NextSingle();
        // Where there is room they keep off the result.
        if (Width > WideCanvas.Width + Aside) x += MathF.CopySign(Aside, x);
        var burst = Add(new Image("FireWork") { Picture = "firework", Place = Place.Top(x, y, 400, 400) });
        burst.ScaleTo(0.2f, 0.6f + 0.5f * App.Random.NextSingle(), GrowTime, Ease.OutCubic);
        burst.MoveTo(x, y - Sinks, FadeTime, Ease.InQuad, GrowTime);
        burst.FadeTo(0, FadeTime, delay: GrowTime).Then(burst.Destroy);
    }
}
