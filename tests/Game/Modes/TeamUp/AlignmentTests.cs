/*
 * Checks on a bare hud, with no match loaded, that a part takes the place belonging to the game
 * type whose event is raised, and that an event raised while the part is inactive does not move
 * it.
 */
using Strivane.Game.Modes.TeamUp;

namespace Strivane.Game.Tests;

public class AlignmentTests
{
    [Fact]
    public void A_part_moves_with_the_game_type_while_it_is_shown()
    {
        using var stage = new TestStage();
        stage.App.Do(() =>
        {
            var hud = stage.App.Root.Add(new TeamupHudHandler());
            var part = hud.Add(new ModeBasedAlignmentUI("Counts", hud, posBlackAndWhite: new(1, 2), posFreestyle: new(3, 4)));
            hud.OnFreestyleModeUI.Raise();
            part.Active = false;
            hud.OnBlackAndWhiteModeUI.Raise();
            Assert.Equal((3, 4), (part.X, part.Y));
            part.Active = true;
            hud.OnBlackAndWhiteModeUI.Raise();
            Assert.Equal((1, 2), (part.X, part.Y));
        });
    }
}
