/*
 * Checks how two people share one offline table, from the formation to the turn coming back to the
 * first seat. Begin loads a scene directly instead of going through the menu, Break ends the
 * formation and returns the match, and Shoot drags the striker from wherever it stands. Break has
 * to come before Shoot, since it waits until the match accepts a shot.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Game;
using Strivane.Stage;

namespace Strivane.Tests.Game;

/// <summary>Matches on one device, played on the screen with a finger.</summary>
public class OfflineMatchTests
{
    const string Two = "LocalModeScene", Computer = "GameScene";

    static TestStage Begin(string scene, string gameType = GameType.freeStyle, string toss = "Head")
    {
        var stage = new TestStage(app =>
        {
            // The scene is loaded last, so that game type and toss are already set when it starts.
            GameServices.Start(app);
            GameScenes.Register(app);
            (GameManager.Instance.gameType, GameManager.Instance.String_Toss) = (gameType, toss);
            app.Scenes.Load(scene);
        });
        stage.Step(2);
        return stage;
    }

    static LocalVsGameStateMain SceneOf(TestStage stage) => stage.App.Do(() => LocalVsGameStateMain.Instance!);

    /// <summary>
    /// Single throws when no node or more than one has this type and name, so a doubled panel fails
    /// the test too.
    /// </summary>
    static T Named<T>(TestStage stage, string name) where T : Node => stage.App.Root.All().OfType<T>().Single(node => node.Name == name);

    static string[] States(TestStage stage) => [Named<PlayerPanel>(stage, "Profile1").State, Named<PlayerPanel>(stage, "Profile2").State];

    /// <summary>Turns the formation a little, which ends it, and waits for the first shot.</summary>
    static OfflineMatch Break(TestStage stage)
    {
        // Both ends of the drag lie 150 from the middle, a quarter turn apart.
        var (main, middle) = (SceneOf(stage), stage.Middle(SceneOf(stage).Board));
        stage.Drag(middle + new Vector2(0, -150), middle + new Vector2(150, 0));
        stage.Until(() => main.Match.CanShoot);
        return main.Match;
    }

    /// <summary>Pulls the striker back and lets go.</summary>
    static void Shoot(TestStage stage, Vector2 pull)
    {
        var main = SceneOf(stage);
        var striker = stage.App.Do(() => main.Board.GetCanvasPosition(main.Match.Engine.turnHandler.currentStriker));
        stage.Drag(striker, striker + pull, 30);
    }

    [Fact]
    public void Friends_take_turns_with_one_finger()
    {
        using var stage = Begin(Two);
        // The position is noted before Break and compared afterwards, which shows that the drag
        // really turned the pucks.
        var puck = SceneOf(stage).Match.Engine.entityManager.GetEntityByTag(CarromItemTag.W)!;
        var laid = puck.ipos;
        Assert.Equal(["You begin", "Waiting"], States(stage));
        var match = Break(stage);
        Assert.True(Vec2.Distance(laid, puck.ipos) > 0.1f);

        // The slider moves the striker, a weak pull past the pucks gives the turn away.
        var slider = Named<PlacementSlider>(stage, "Slider0");
        stage.Drag(stage.Middle(slider), stage.Middle(slider) + new Vector2(-280, 0));
        Assert.True(match.Engine.turnHandler.currentStriker.ipos.x < -2.5f);
        Shoot(stage, new(0, -80));
        Assert.Equal(MatchPhase.Rolling, match.Phase);
        // Both conditions are needed: the shot has to come to rest, and the turn has to have
        // passed to the other seat.
        stage.Until(() => match.CanShoot && match.Turn == 1);
        Assert.Equal(["Waiting", "Your turn"], States(stage));
        Shoot(stage, new(0, 80));
        stage.Until(() => match.CanShoot && match.Turn == 0);
    }
}
