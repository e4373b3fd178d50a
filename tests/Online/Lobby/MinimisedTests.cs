/*
 * Checks what a minimised window does, with App.Calls as the text that calls the player, or null
 * when nothing calls. Against others the game runs on and calls for an opponent, a turn or a
 * challenge until the occasion has passed; against the computer its time stands still.
 */
namespace Strivane.Game.Tests;

/// <summary>A minimised window plays on where others play, and calls its player.</summary>
public class MinimisedTests
{
    [Fact]
    public void A_found_opponent_and_each_turn_call_the_player_until_the_turn_has_passed()
    {
        using var world = new World(out var ann, out var bo);
        ann.BeginSearch();
        ann.Minimised = true;
        bo.AskForSeat(GameType.blackAndWhite);
        world.Until(() => ann.App.Calls == "Opponent found", 20);

        // Nobody shoots for her: her turn begins, calls her, and passes with its call.
        world.Until(() => ann.Table?.Match.CanShoot == true, 90);
        // Read at the moment she may first shoot, so the call for the found opponent must have
        // been replaced by then.
        Assert.Equal("Your turn", ann.App.Calls);
        world.Until(() => ann.Table?.Match.IsOwnTurn == false, 60);
        world.Until(() => ann.App.Calls == null, 5);

        ann.Minimised = false;
        // With the window open again both hands finish the match, which shows that the turn she
        // missed did no harm to the board.
        world.PlayUntil(() => ann.Screen == Screens.ScreenGameOver, new Hand(world, ann), new Hand(world, bo, 2));
        Assert.Empty(world.BoardFaults);
    }

    [Fact]
    public void A_challenge_calls_for_as_long_as_it_can_be_answered()
    {
        using var world = new World(out var ann, out var bo);
        ann.Befriend(world, bo);
        bo.Minimised = true;
        ann.Challenge(bo);
        bo.Until(() => bo.App.Calls == "Annika challenged you");
        bo.Until(() => bo.App.Calls == null, 60);
        // The banner must go together with the call.
        Assert.DoesNotContain("Annika challenged you", bo.Banners.Words());
    }

    [Fact]
    public void It_rests_against_the_computer()
    {
        using var world = new World(out var ann);
        ann.Click("BtnVsComputer");
        ann.Click("btn_Play");
        ann.Until(() => ann.App.Scenes.Active == "GameScene");
        var time = ann.App.Time;
        ann.Minimised = true;
        world.Wait(10);
        // Ten seconds pass in the world and none in her game.
        Assert.Equal(time, ann.App.Time);
    }
}
