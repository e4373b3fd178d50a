/*
 * Checks what the menu does after single server answers: returned entries, weekend rewards,
 * balances, reports and claims. The constructor signs Annika in and lets her start settle, so each
 * test begins in a quiet menu. Some tests put a made-up profile answer in place through
 * GetProfile, others change the player on the server or lose an answer, and all then compare the
 * game's profile, settings or screen.
 */
namespace Strivane.Game.Tests;

/// <summary>What single answers set going in the menu.</summary>
public sealed class FollowUpTests : IDisposable
{
    readonly World world = new();
    readonly TestGame ann;

    public FollowUpTests()
    {
        ann = world.SignIn("Annika");
        ann.Do(() => Session.GetProfile());
        ann.Wait(4);
    }

    static SessionManager Session => SessionManager.Instance;

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Takes the inside of the "d" object without its braces: "wkOffDay":2 is answered as
    /// {"d":{"wkOffDay":2}}. The wait gives the menu time to react.
    /// </summary>
    void GetProfile(string fields)
    {
        world.Switches.Answer(NetworkConstant.getProfile, 200, """{"d":{""" + fields + "}}");
        ann.Do(() => Session.GetProfile());
        ann.Wait(1.5f);
    }

    [Fact]
    public void An_entry_that_came_back_is_told_once_and_only_for_the_last_game()
    {
        const string destroyed = """ "lastGame":{"_id":"g7","status":"DESTROYED","coins":300} """;
        // The answer speaks of g7, so with g6 remembered as the last game nothing may be shown.
        ann.App.Settings.Set(Constant.lastGameId, "g6");
        GetProfile(destroyed);
        Assert.Null(ann.Shown("PanelCoinsReturned"));

        ann.App.Settings.Set(Constant.lastGameId, "g7");
        GetProfile(destroyed);
        Assert.True(ann.Shown("PanelCoinsReturned") != null && ann.Says("300"));

        ann.Do(() => PopupPriority.Instance!.GetPopUpOfType(PriorityPanelState.PanelCoinsReturned)!.Close());
        // The same answer once more: having been told, the player must not see it again.
        GetProfile(destroyed);
        Assert.Null(ann.Shown("PanelCoinsReturned"));
    }

    [Fact]
    public void The_share_of_the_every_day_offer_waits_while_a_match_is_resumed_and_is_then_used_up()
    {
        ann.Do(() =>
        {
            GameProperties.HelpCount = 1;
            GameManager.Instance.isInResumeFlow = true;
        });
        GetProfile(""" "wkOffDay":2,"weekendReward":{"reward":500} """);
        Assert.Equal(500, ann.Do(() => Session.savedWeekendReward?.reward));

        ann.Do(() => GameManager.Instance.isInResumeFlow = false);
        GetProfile(""" "wkOffDay":2 """);
        // This answer carries no reward, and the one saved during the resumed match must be gone
        // from both places.
        Assert.Null(ann.Do(() => Session.savedWeekendReward ?? ann.Profile.weekendReward));
    }

    [Fact]
    public void The_balances_are_asked_for_when_the_line_is_back()
    {
        ann.Plugged = false;
        ann.Until(() => !ann.IsConnected);
        ann.Change(player => player.Pay("test", 5, 1));
        var told = 0;
        // Asked without a line, so the callback has to wait for the connection and then run once.
        ann.Do(() => Session.GetCurrency(() => told++));
        ann.Wait(1);

        ann.Plugged = true;
        ann.Until(() => told == 1, 15);
        // The payment of 5 coins and 1 cash was made while the game was offline: 1000 + 5 and 10 +
        // 1.
        Assert.Equal((1005, 11), (ann.Profile.coins, ann.Profile.cash));
    }

    [Fact]
    public void A_report_is_called_successful_only_when_it_was()
    {
        ann.Do(() => Session.ReportPlayer("nobody", "Chat"));
        ann.Wait(0.2f);
        Assert.True(ann.Says(Constant.msgOnToastSomethingwentWrong));

        var culprit = world.Join("Rude").Id;
        ann.Do(() => Session.ReportPlayer(culprit, "Chat"));
        ann.Wait(0.2f);
        Assert.True(ann.Says(Constant.reportSuccessful));
        // Only the report that succeeded is remembered, so the failed one for "nobody" is missing
        // from the list.
        Assert.Equal(culprit, Assert.Single(ann.Do(PersistentReportData.FetchCachedReportData).list).id);
    }

    [Fact]
    public void The_reward_for_an_update_reaches_the_purse_and_a_queen_chest_waits_for_the_main_screen()
    {
        void Claim() => ann.Do(() => Session.ClaimUpdateReward(default, 200));
        ann.Profile.canLastClaim = true;
        ann.Change(player =>
        {
            player.Since = new(2020, 1, 1);
            player.QueenCount = 12;
        });
        world.Switches.DropAnswer(NetworkConstant.claimUpdateReward);
        Claim();
        ann.Wait(21);
        // Two claims in a row after the lost answer. Of three claims only two reach the server,
        // and the 200 are paid once: 1000 + 200.
        Claim();
        Claim();
        ann.Wait(4);
        Assert.Equal((1200, 10, false), (ann.Profile.coins, ann.Profile.cash, ann.Profile.canLastClaim));
        Assert.True(ann.Says("1,200"));
        Assert.Equal(2, world.Asked(NetworkConstant.claimUpdateReward));

        ann.Click("BtnVsComputer");
        ann.Wait(1);
        ann.Do(() => Session.ClaimQueenChestbox());
        ann.Wait(0.2f);
        // The chest takes 10 of the 12 queens at once, but away from the main screen it only
        // leaves a mark that it is still to be shown.
        Assert.Equal((2, 1), (ann.Profile.queenCount, ann.App.Settings.GetInt(Constant._CanShowQueenChestClaim)));
    }
}
