/*
 * Drives a SandboxBoard with random edits and keeps a snapshot of the pucks after each accepted
 * one. The snapshots then serve as the expected states while the history is walked back to the
 * start and forward again. At the end it checks what ends a history: a new edit drops the redo
 * steps, and a shot drops the undo steps.
 */
namespace Strivane.Carrom.Tests;

public class SandboxBoardTests
{
    [Theory]
    [InlineData(ResetType.SIXPUCK)]
    [InlineData(ResetType.NINEPUCK)]
    public void A_thousand_random_edits_keep_the_pucks_apart_and_are_all_undone_and_redone(ResetType layout)
    {
        var match = new SoloMatch(new()
        {
            scene = SceneState.SANDBOX,
            coinFormationInfo = layout == ResetType.SIXPUCK ? Formations.SixPuck : Formations.NinePuck,
        });
        match.Update(0.02f);
        var board = new SandboxBoard(match);
        // A fixed seed repeats the same edits on every run, so a failure can be reproduced.
        var dice = new Random(7);
        (int, Vec2)[] Look() => [.. board.Placed.Select(puck => (puck.id, puck.ipos))];
        bool Lay(int kind, Coin? held, CarromItemTag colour, Vec2 spot)
        {
            // Without a held puck, a kind below 11 falls through to spawning.
            if (kind < 11 && held != null) return board.Move(held, spot);
            return kind < 17 ? board.SpawnPuck(colour, spot) : board.SpawnPuckDirectly(colour);
        }

        List<(int, Vec2)[]> seen = [Look()];
        while (seen.Count <= 1000)
        {
            var colour = (CarromItemTag)dice.Next(3);
            var spot = new Vec2(dice.NextSingle() * 12 - 6, dice.NextSingle() * 12 - 6);
            // Null when the board has fewer pucks than the index drawn.
            var held = board.Placed.ElementAtOrDefault(dice.Next(6));
            var kind = dice.Next(20);
            if (kind < 2) board.Reset(kind == 0 ? layout : ResetType.CLEARALL);
            else if (kind < 5 && held != null) board.Trash(held);
            else if (!Lay(kind, held, colour, spot))
            {
                // A refused edit must leave the board as it was, and it adds no snapshot, since it
                // must take no undo step either.
                Assert.Equal(seen[^1], Look());
                continue;
            }
            seen.Add(Look());
            foreach (var puck in board.Placed)
            {
                Assert.True(Math.Max(Math.Abs(puck.x), Math.Abs(puck.y)) + puck.radius <= BoardMeasures.InnerSide / 2);
                var clear = BoardMeasures.DrawnPocketRadius + puck.radius;
                Assert.DoesNotContain(Formations.Pockets, pocket => Vec2.Distance(pocket, puck.ipos) < clear);
                // Slightly less than the two radii of touching pucks, to leave room for rounding.
                Assert.DoesNotContain(board.Placed, other => other != puck && Vec2.Distance(other.ipos, puck.ipos) < 1.95f * puck.radius);
            }
        }

        // Snapshot 0 is the start and 1000 the last edit, so the first undo must lead to 999.
        for (var step = 999; step >= 0; step--)
        {
            board.UndoHistory.Undo();
            Assert.Equal(seen[step], Look());
        }
        Assert.False(board.UndoHistory.CanUndo);
        foreach (var after in seen.Skip(1))
        {
            board.UndoHistory.Redo();
            Assert.Equal(after, Look());
        }

        // Leaves one step to redo, which the reset must then discard.
        board.UndoHistory.Undo();
        board.Reset(layout);
        Assert.False(board.UndoHistory.CanRedo);
        match.Until(() => match.CanShoot);
        match.Shoot(new(0, 5));
        Assert.False(board.UndoHistory.CanUndo);
    }
}
