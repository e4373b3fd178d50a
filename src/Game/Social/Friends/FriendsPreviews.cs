/*
 * Opens the friends' panel and another player's profile with made-up data, one method for each
 * preview. Those of the panel go through Open, which puts sample lists where the sockets keep
 * theirs, opens the menu, and then has the panel read them. A preview changes the data through
 * "before" and works the opened panel through "then". Those of the profile go through Stranger,
 * which sets the selected profile before the menu opens. They write to the shared managers and
 * settings, not to copies of their own.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The screens of the friends, each in its place in the menu.</summary>
static class FriendsPreviews
{
    /// <summary>
    /// The order counts: Players makes the first three online, and Open takes places 2 to 6 as
    /// recent opponents and those from 7 on as requests. The last name is longer than a request's
    /// row shows, so it is seen cut.
    /// </summary>
    static readonly string[] names = ["Leela", "Yuna", "Dev", "Tomas", "Harpreet", "Sami", "Ellie", "Nia", "Maximiliane Oberhuber"];

    static GameManager Hub => GameManager.Instance;
    static MySocketManager Sockets => MySocketManager.Instance;

    [Preview("friends-ways")]
    static Node Ways() => MenuPreviews.Open(State.PanelPVP);

    [Preview("friends")]
    static Node Friends() => Open(ScrollViewEnabled.FbFriends, before: SignIn);

    [Preview("friends-sign-in")]
    static Node Guest() => Open(ScrollViewEnabled.FbFriends);

    [Preview("friends-hint-challenge")]
    static Node FirstHint() => Open(ScrollViewEnabled.FbFriends, before: static () =>
    {
        SignIn();
        App.Current.Settings.Set(Constant.prefasFTUEFBChallenge, 0);
    });

    [Preview("friends-hint-room")]
    static Node SecondHint() =>
        Open(ScrollViewEnabled.Game, before: static () => App.Current.Settings.Set(Constant.prefasFTUERoomCode, 0));

    [Preview("friends-hint-sent")]
    static Node Sent() =>
        Open(ScrollViewEnabled.Game, before: static () => App.Current.Settings.Set(Constant.prefasChallengeSentCounter, 1));

    [Preview("friends-requests")]
    static Node Requests() => Open(ScrollViewEnabled.Requests);

    [Preview("friends-buddies")]
    static Node Buddies() => Open(ScrollViewEnabled.Game);

    [Preview("friends-remove")]
    static Node Remove() => Open(ScrollViewEnabled.Game, static panel =>
    {
        // The remove mode comes first, so that the list behind the question shows its remove
        // buttons.
        panel.SwitchGameTabButton(true);
        panel.AskToRemove(panel.FindDown<GameCell>()!);
    });

    [Preview("friends-recent")]
    static Node Recent() => Open(ScrollViewEnabled.Recent);

    [Preview("friends-nobody")]
    static Node Nobody() => Open(ScrollViewEnabled.Game, before: static () => Sockets.ForgetBuddies());

    [Preview("friends-videos")]
    static Node Videos() => Open(ScrollViewEnabled.Game, static panel => panel.OnClickVideo(), static () =>
    {
        var settings = Hub.dataManager.appJSONData.settings;
        settings.video = [new() { title = "How to challenge a friend" }, new() { title = "Playing by room code" }];
    });

    [Preview("profile-other")]
    static Node Profile() => Stranger();

    [Preview("profile-report")]
    static Node Report() => Stranger(static profile =>
    {
        profile.OnClickReportPlayer();
        profile.FindDown<ReportBox>()!.SetSelection(true);
    });

    static Node Stranger(Action<OtherPlayerStats>? then = null)
    {
        var leela = new Stats { xp = 640, xpReq = 2400, coins = 38200, frame = 3, winStreak = 2, s_country_code = 100 };
        leela.OMPBWW = 88;
        leela.OMPBWL = 61;
        leela.OMPFSW = 17;
        leela.OMPFSL = 20;
        leela.COMBWW = 34;
        leela.COMBWL = 9;
        leela.strikerData = new()
        {
            striker = 3,
            strikerInventoryItem = "Lotus",
            strikerLevel = 3,
            strikerPower = 60,
            strikerAim = 40,
            strikerTime = 50,
        };
        // The result is dropped, so this relies on Of writing the id, name, level and picture into
        // the object itself.
        leela.Of("leela", "Leela", 14, "2", LoginType.GuestLogin);
        var opened = new StatsData { playerInfo = leela, isaddFriendBtnEnabled = true, isBlockUserBtnEnabled = true };
        // OtherPlayerStats reads this in its OnShow, so it must be set before the menu opens.
        Hub.dataManager.CurrenctSelectedProfileData = opened;
        return MenuPreviews.Open(State.OtherPlayerStats, menu => then?.Invoke(menu.FindDown<OtherPlayerStats>()!));
    }

    static void SignIn()
    {
        Hub.dataManager.PlayerProfileData.loginType = LoginType.Facebook;
        // Each friend gets a user id that is neither empty nor "NO_USER", since PVPChallengeCell
        // would otherwise hide the row.
        FacebookHandler.GetInstance()!.faceBookFriendData.data.userIds = Players().ConvertAll(static player => new UserIdOnlineStatus
        {
            name = player.s_name,
            userId = player._id,
            fbId = player._id,
            s_profile = player.s_profile,
            level = player.level,
            isOnline = player.isOnline,
        });
    }

    /// <summary>
    /// The remainder is taken before 14 is added, so levels lie between 14 and 24: place 1 gives
    /// 21, place 2 gives 17 and place 3 gives 24.
    /// </summary>
    static List<Buddy> Players() => [.. names.Select(static (name, i) => new Buddy
    {
        _id = name,
        s_name = name,
        s_profile = $"{i + 2}",
        level = 14 + i * 7 % 11,
        isOnline = i < 3 ? 1 : 0,
    })];

    static PendingBuddy Asking(Buddy player) => new() { s_name = player.s_name, s_profile = player.s_profile, level = player.level };

    static Node Open(ScrollViewEnabled tab, Action<PVPChallengePanel>? then = null, Action? before = null)
    {
        return MenuPreviews.Open(State.PVPChallengePanel, _ => Fill(), before: Prepare);

        void Prepare()
        {
            // The lessons are passed before "before" runs, so that a preview can set one of them
            // back and get its hint.
            Lessons.Pass(App.Current.Settings);
            PVPChallengePanel.CurrentScrollViewEnabled = tab;
            Sockets.eventMyBuddyList.classData.d.buddies = Players();
            Sockets.eventRecentList.classData.d.buddies = Players()[2..7];
            Sockets.eventPendingBuddies.rootPendingBuddies.d.list = Players()[7..].ConvertAll(Asking);
            // This comes after the lists are filled, or ForgetBuddies in the preview without
            // buddies would be undone.
            before?.Invoke();
        }

        void Fill()
        {
            var panel = PVPChallengePanel.Instance!;
            // The updates of buddies and recent opponents return at once unless their tab is open,
            // so they can be called whatever the tab.
            panel.UpdateGameListUI();
            panel.UpdateRecentListUI();
            panel.UpdatePendingBuddyListUI();
            then?.Invoke(panel);

            // There is no server to answer the panel's calls.
            panel.Every(0.02f, () => Hub.toastMsg.Active = false);
        }
    }
}
