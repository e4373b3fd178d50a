using Strivane.Game.GOALS;
using Strivane.Server;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

public sealed class GoalTests : IDisposable
{
    const float Drawing = 1.4f;

    readonly World world;
    readonly TestGame ann;

    public GoalTests() => world = new(out ann);

    Panel Shown => ann.Do(() => LoadUnloadOnlineModePannel.GetInstance()!._OnlineCurrState);

    public void Dispose() => world.Dispose();

    void Open(params HeldGoal[] goals)
    {
        ann.Change(player => player.Goals = [.. goals]);
        ann.App.Settings.Set(Constant.keyNewgoalPopup, 1);
        ann.Click("BtnGoals");
        ann.See("Goal1");
        ann.Wait(Drawing);
    }

#if DEBUG
    [Fact]
    public void A_developers_sample_chest_is_revealed_and_gives_nothing()
    {
        ann.App.Settings.Set(Constant.keyNewgoalPopup, 1);
        ann.Click("BtnGoals");
        ann.See("Goal1");
        Assert.Null(ann.Shown("BtnDemo"));
        var before = Owned();
        ann.Do(ann.App.DebugKey.Raise);
        ann.Do(() => ABProgressCanvas.instance.BtnCancel());
        ann.Click("BtnDemo");
        ann.See("BtnTap");
        Assert.Equal((3, Panel.MainMenuScreen), (ann.App.Get<GachaSystem>().GetCurrentChest()!.CardList.Count, Shown));
        Assert.Equal(before, Owned());

        string Owned() => $"{ann.Profile.coins} {ann.Profile.cash} {Json.Write(ann.Hub.dataManager.equipmentDataRoot)}";
    }
#endif

    [Fact]
    public void A_win_is_told_after_its_result_and_its_goal_is_collected_once_and_opens_the_milestone()
    {
        var bo = world.SignIn("Bodhi");
        ann.Change(player => player.Stars = 9);
        world.Pair(ann, bo);
        new TestMatch(world, ann.Table!.Join._id).CountAsPlayed();
        world.Switches.Clear();
        world.Switches.Drop(NetworkConstant.getLevelUp, times: Switches.Always);
        world.Switches.Drop(NetworkConstant.getDailyRewardStatus_V2, times: Switches.Always);
        bo.Do(() => SocketExitGame.EmitExitGameRefactored(bo.Table!.Join._id, ""));
        ann.See("GachaChestReward", 30);
        Assert.Null(ann.Shown("GoalNotification"));
        ann.Click("btnMainMenu");
        ann.Until(() => ann.Says("Goal completed"));
        ann.See("BtnGoals/Badge");
        Assert.Equal("2 / 5", ann.Read("BtnGoals/Caption"));
        ann.Wait(12);

        ann.Click("BtnGoals");
        ann.See("Goal1");
        Assert.Null(ann.Shown("GoalsInfo"));
        ann.See("GoalsInfo");
        ann.Back();
        var coins = ann.Player.Coins;
        var collect = ann.See("Goal2/Content/Inside/BtnCollect");
        ann.Click("Goal2/Content/Inside/BtnCollect");
        ann.Tap(ann.Middle(collect));
        ann.Wait(0.5f);
        ann.Back();
        ann.Wait(3);
        Assert.Equal((Panel.Goals, 1, coins + 70), (Shown, world.Asked(NetworkConstant.goalCollect), ann.Profile.coins));
        Assert.Equal((Constant.ViewFormatPrize(coins + 70), false), (ann.Read("GoalsPurse/Coin"), ann.Says("Win a match online")));

        ann.Click("BtnCollectChest");
        ann.CollectCards();
        Assert.Equal((ann.Player.Coins, ann.Player.Cash, "0"), (ann.Profile.coins, ann.Profile.cash, ann.Read("Milestone/Content/Count")));
        string[] reported =
        [
            "reward_collected_main_menu_", "=goals_coin)", "goals_coins_HANDCRAFTED", "goals_chest_collected_HANDCRAFTED_chest",
        ];
        Assert.All(reported, key => Assert.Contains(ann.Reports, report => report.Contains(key)));
        Assert.DoesNotContain(ann.Reports, report => report.Contains("treasure_"));
        ann.Back();
        ann.See("BtnGoals/Badge");

        ann.Plugged = false;
        ann.Restart();
        Assert.Equal("1 / 5", ann.Read("BtnGoals/Caption"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_milestones_chest_is_revealed_though_its_answer_was_lost_and_the_game_may_have_ended(bool restarts)
    {
        ann.Change(player => player.Stars = 10);
        Open(new HeldGoal("goal-1"));
        world.Switches.DropAnswer(NetworkConstant.goalMilestoneCollect);
        ann.Click("BtnCollectChest");
        ann.Wait(restarts ? 1 : 21);
        if (restarts) ann.StartAgain();
        ann.CollectCards();
        Assert.Equal((1, 0), (ann.Player.Milestones, ann.Do(() => OfflineDataHandler.Instance.offlineData.list.Count)));
        ann.Wait(5);
        Assert.Null(ann.Shown("CardShowcase"));
    }

    [Fact]
    public void News_of_a_goal_waits_for_the_bare_main_screen_and_leaves_with_it()
    {
        ann.Click("BtnStore");
        ann.Do(() => GoalService.Instance.Tell(new() { id = "a", name = "Win a match", target = 2, targetAchieved = 1 }));
        ann.Wait(2);
        Assert.Null(ann.Shown("GoalNotification"));
        ann.Click("BtnHome");
        ann.Wait(1);
        var news = ann.See("GoalNotification").Bounds;
        string[] buttons = ["UIMainMenuHeader/Coin", "btn_Settings", "BtnInbox", "Btn1v1/BtnPlay"];
        Assert.All(buttons, button => Assert.False(news.IntersectsWith(ann.See(button).Bounds), button));
        ann.Click("BtnStore");
        ann.Wait(1);
        Assert.Null(ann.Shown("GoalNotification"));
    }

    [Fact]
    public void A_failed_answer_is_asked_for_again_and_a_collected_goal_is_told_by_no_banner()
    {
        world.Switches.Answer(NetworkConstant.goalUser, 502, "");
        Open(new HeldGoal("goal-1", 1000));
        var reached = ann.Do(() => ((GoalCell)ann.See("Goal1")).goalData);
        ann.Do(() => GoalService.Instance.Tell(reached));
        world.Switches.DropAnswer(NetworkConstant.goalCollect);
        ann.Click("Goal1/Content/Inside/BtnCollect");
        ann.Until(() => ann.Player.Goals![0].Id != "goal-1" && ann.See("Goal1") is GoalCell { goalData.IsFinished: false });
        ann.Wait(Drawing);
        ann.Back();
        ann.Wait(3);
        Assert.Equal((Panel.MainMenuScreen, null), (Shown, ann.Shown("GoalNotification")));
    }

    [Fact]
    public void A_goal_is_replaced_for_its_price_also_when_the_answer_is_lost_and_not_without_the_coins()
    {
        ann.Change(player => player.Pay("test", 110 - player.Coins));
        ann.StartAgain();
        ann.Until(() => ann.Profile.coins == 110);
        Open(new("goal-1"), new("goal-19"));
        Replace();
        Assert.Equal((60, false), (ann.Profile.coins, ann.Says("Cover the queen online")));
        Assert.Contains(ann.Reports, report => report.Contains("goals_replace_coins") && report.Contains("value=50"));

        world.Switches.DropAnswer(NetworkConstant.goalReplace);
        Replace();
        ann.Until(() => ann.Profile.coins == 10);
        ann.Until(() => ann.See("Goal2") is GoalCell { IsLoading: false } cell && cell.goalData.id == ann.Player.Goals![1].Id);
        ann.Wait(Drawing);
        Replace();
        Assert.Equal(Panel.PanelNotEnoughCoin, Shown);
        Assert.Equal(40, ann.Do(() => GameManager.Instance.requiredAmtOnLobbyJoin));
        Assert.Equal(2, world.Asked(NetworkConstant.goalReplace));
        ann.Back();
        ann.See("Goal2");

        void Replace()
        {
            ann.Click("Goal2/Content/Inside/BtnReplace");
            ann.Click("BtnConfirm");
            ann.Wait(Drawing + 0.5f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_reaches_its_goal_though_its_claim_was_lost_and_gives_the_back_key_back(bool isLost)
    {
        Open(new HeldGoal("goal-41"));
        if (isLost) world.Switches.Answer(NetworkConstant.goalWatchads, 502);
        ann.Watch("BtnWatch");
        ann.See("Goal1/Content/Inside/BtnCollect");
        ann.Back();
        ann.See("BtnGoals/Badge");
    }

    [Theory]
    [InlineData(5, "BtnPlay", Panel.NewLobby)]
    [InlineData(17, "BtnPlay", Panel.NewLobby)]
    [InlineData(27, "BtnPlay", Panel.MainMenuScreen)]
    [InlineData(33, "BtnUpgrade", Panel.PanelEquipment)]
    [InlineData(36, "BtnPlay", Panel.PanelEquipment)]
    [InlineData(37, "BtnPlay", Panel.GameTypePannel)]
    [InlineData(44, "BtnPlay", Panel.PVPChallengePanel)]
    [InlineData(45, "BtnPlay", Panel.PVPChallengePanel)]
    [InlineData(46, "BtnLogin", Panel.GuestLoginScreen)]
    [InlineData(47, "BtnPlay", Panel.ChallengeModeScreen)]
    [InlineData(49, "BtnPlay", Panel.SandboxModeSelectPanel)]
    public void A_goals_button_leads_to_where_it_is_done_and_there_is_a_way_back(int goal, string button, Panel end)
    {
        Open(new HeldGoal($"goal-{goal}"));
        ann.Profile.level = 3;
        ann.Click($"Inside/{button}");
        ann.Wait(1);
        Assert.Equal((end, goal == 17 ? 1 : 0), (Shown, ann.App.Settings.GetInt(Constant.prefasGameTypeOMP)));
        if (end == Panel.GuestLoginScreen) ann.Click("DoneButton");
        for (var presses = 0; presses < 3 && Shown != Panel.MainMenuScreen; presses++, ann.Wait(1)) ann.Back();
        Assert.Equal(Panel.MainMenuScreen, Shown);
    }

    [Fact]
    public void Every_goal_has_its_term_and_its_picture() => ann.Do(() => Assert.All(GoalRules.Table.Goals, static goal =>
    {
        Assert.True(LocalizationDataHandler.Instance.GetData($"_{goal.Name}"), goal.Name);
        Assert.Contains(goal.Icon, SVResourceHandler.Instance.GetSpriteArray("Goal_Icons")!);
    }));
}
