/*
 * Checks how goals are collected, replaced and dealt, and how their stars pay for milestones. Each
 * test arranges Ann's goals, coins or stars directly on the server and then acts through the web
 * calls, whose statuses are compared in the order they were sent. Goals are addressed by their
 * place in her list, from 0.
 */
namespace Strivane.Server.Tests;

public sealed class GoalTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestClient ann;

    public GoalTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The parameter's name is also the JSON field's name, here and in Milestone, so renaming it
    /// changes the request.
    /// </summary>
    int Ask(string path, int goalIndex) => ann.PostJson($"/api/v1/goal/{path}", new { goalIndex }).Status;
    int Milestone(int mileStoneIndex) => ann.PostJson("/api/v1/milestone/collect", new { mileStoneIndex }).Status;

    [Fact]
    public void Only_what_is_reached_is_paid_and_once_and_spare_stars_count_for_the_next_milestone()
    {
        ann.Change(player =>
        {
            player.Goals = [new("goal-13", 4), new("goal-24", 39)];
            player.Stars = 9;
        });
        // In turn: 9 stars are too few, goal-24 isn't reached at 39, a reached goal can't be
        // replaced, and goal-13 pays once, bringing 280 coins and 3 stars.
        Assert.Equal([400, 400, 400, 200, 400], [Milestone(0), Ask("collect", 1), Ask("replace", 0), Ask("collect", 0), Ask("collect", 0)]);
        Assert.Equal((1280, 12), (ann.Player.Coins, ann.Player.Stars));
        Assert.Equal([400, 200, 400, 400], [Milestone(1), Milestone(0), Milestone(0), Milestone(1)]);
        var next = ann.Get("/api/v1/goal/user")["milestone"]!;
        // The first milestone took 10 of the 12 stars, and the 2 left count towards the 15 of the
        // next.
        Assert.Equal((2, 15, 5, 4), ((int)next["starAchieved"]!, (int)next["star"]!, (int)next["chestType"]!, (int)next["oldChestType"]!));
    }

    [Fact]
    public void A_newcomer_is_dealt_five_unlike_goals_that_he_can_do_for_as_long_as_he_can_pay()
    {
        var seen = new HashSet<GoalRules.Goal>();
        // With the first 1000 this makes 15,020 coins: 300 replacements at 50 each leave 20, too
        // few for another.
        ann.Change(player => player.Pay("test", 14_020));
        for (var i = 0; i < 300; i++)
        {
            Assert.Equal(200, Ask("replace", i % 5));
            var held = ann.Player.Goals!.ConvertAll(goal => GoalRules.Table.Find(goal.Id)!);
            Assert.Equal(5, held.DistinctBy(goal => (goal.Type, goal.Filter.subType)).Count());
            seen.UnionWith(held);
        }
        Assert.Equal((400, 20), (Ask("replace", 0), ann.Player.Coins));
        Assert.DoesNotContain(seen, goal => goal.Filter.gameMode is "2v2" or "SBOX");
        Assert.DoesNotContain(seen, goal => goal.Type == DeedType.UpgradeStriker || goal.Difficulty > 1);
        Assert.InRange(seen.Count, 25, 40);
    }

    [Fact]
    public void The_goal_of_a_video_is_reached_once_a_day_and_not_dealt_again_before_the_next()
    {
        // Enough for both searches of IsDealt, at most 600 replacements at 50 each, so that a
        // search can't come up empty for want of coins.
        ann.Change(player => player.Pay("test", 30_000));
        Assert.Equal([200, 200, 200], [Ask("watch/ads", 4), Ask("watch/ads", 4), Ask("collect", 4)]);
        Assert.False(IsDealt());
        // Put back by hand, to show that the day's limit holds for the video itself and not just
        // for the dealing.
        ann.Change(player => player.Goals![4] = new("goal-41"));
        Assert.Equal(400, Ask("watch/ads", 4));

        server.Advance(TimeSpan.FromDays(1));
        Assert.True(IsDealt());
        Assert.Equal(200, Ask("watch/ads", 4));

        // Any stops as soon as goal-41 is dealt, which leaves it in place 4 for the last video
        // above.
        bool IsDealt() => Enumerable.Range(0, 300).Any(_ => Ask("replace", 4) == 200 && ann.Player.Goals![4].Id == "goal-41");
    }

    [Fact]
    public void A_goal_that_has_left_the_table_makes_room_for_another()
    {
        ann.Change(player => player.Goals = [new("goal-of-last-year", 3), new("goal-1")]);
        // Asking for the goals is what swaps the unknown one, so the player is read only
        // afterwards.
        Assert.Equal(200, ann.Get("/api/v1/goal/user").Status);
        Assert.NotNull(GoalRules.Table.Find(ann.Player.Goals![0].Id));
    }
}
