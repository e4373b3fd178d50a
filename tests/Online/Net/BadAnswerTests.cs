/*
 * Lays bad answers in the path of the session's calls and of the guest login, and checks what the
 * game keeps, tells the player and leaves open. In the first theory, Meet brings a signed-in game
 * to rest, takes a snapshot with Held, lays the mishap, sends the call and compares. The mishap
 * must come after the rest, since the preparation asks for the profile too and would otherwise
 * meet it first. The second theory lays the mishap on the login itself and then signs in once
 * more. Each run has a world of its own, so no laid answer reaches another case.
 */
namespace Strivane.Game.Tests;

/// <summary>Every call of the session meets every kind of bad answer.</summary>
public class BadAnswerTests
{
    /// <summary>
    /// Twice is the one that must not look like a failure: whoever waits is told once, and neither
    /// a toast nor the authorization panel follows.
    /// </summary>
    public enum Mishap { Page, Unauthorized, Fault, HalfAText, Silence, Twice }

    /// <param name="Toasts">Whether the player is told of a failure.</param>
    /// <param name="Waits">Whether somebody waits for the end of the call, and is told of a failure too.</param>
    /// <param name="ComesAgain">Whether it is kept, and sent again with the next line.</param>
    sealed record Case(string Path, Action<SessionManager, Action> Send, bool Toasts = false, bool Waits = false, bool ComesAgain = false);

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>
    /// The path of a case must be the one that its Send asks for, or the mishap never meets the
    /// call.
    /// </summary>
    static readonly Case[] cases =
    [
        new("/api/v2/json/get/SV/*", static (session, _) => session.GetJsonData()),
        new(NetworkConstant.getProfile, static (session, _) => session.GetProfile()),
        new(NetworkConstant.getEconomy, static (session, _) => session.GetCurrency()),
        new(NetworkConstant.getIapList, static (session, _) => session.StoreVersionGetData(0)),
        new(NetworkConstant.spinJsonVersionCheck, static (session, _) => session.SpinWheelJsonRequest()),
        new(NetworkConstant.menuAdsCashVersionCheck, static (session, _) => session.MenuAdsCashJsonRequest(0)),
        new(NetworkConstant.getOnlineLobby, static (session, _) => session.GetOnlineLobbyList()),
        new(NetworkConstant.GetTeamupGameOverIAP, static (session, _) => session.GetTeamupGameOverIAP()),
        new(NetworkConstant.getQueenChestboxJson, static (session, _) => session.GetQueenChestboxJson()),
        new(NetworkConstant.rvOfflineConfig, static (_, _) => OfflineDataConfig.Instance.GetJson()),
        new(NetworkConstant.updateName, static (session, _) => session.UpdateName()),
        new(NetworkConstant.clearWarning, static (session, _) => session.ClearWarning(3)),
        new(NetworkConstant.offlineSync, static (session, _) => session.OfflineDataSynching()),
        new(NetworkConstant.rvLocalReward, static (session, told) => session.RVLocalRewardRequest("1", "a match", _ => told()),
            Toasts: true, Waits: true, ComesAgain: true),
        new(NetworkConstant.revokeAccountDeletion, static (session, told) =>
        {
            // The call takes no callback, so the listener has to be there before it is sent. It is
            // expected once after a failure too, whatever the event's name suggests.
            session.OnDeleteAccountRevokeSuccess.Add(session, _ => told());
            session.RevokeDeleteAccount();
        }, Toasts: true, Waits: true),
        new(NetworkConstant.deleteUserAccount, static (session, told) =>
        {
            session.OnDeleteAccount.Add(session, told);
            session.DeleteAccount();
        }, Toasts: true, Waits: true),
    ];

    /// <summary>
    /// A new member of Mishap joins both theories by itself, but needs its own branch in Lay to
    /// have an effect.
    /// </summary>
    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    static void Lay(World world, string path, Mishap mishap)
    {
        switch (mishap)
        {
            case Mishap.Page: world.Switches.Answer(path, 200, "<!DOCTYPE html><title>Hotel login</title>"); break;
            case Mishap.Unauthorized: world.Switches.Answer(path, 401, "{}"); break;
            // The body is well-formed, so code that read it in spite of the status would take over
            // 1 coin and differ from the snapshot.
            case Mishap.Fault: world.Switches.Answer(path, 500, """{"d":{"coins":1,"version":77}}"""); break;
            // The same figures break off within a key: a reader that applied values as it went
            // would already have set the coins to 1.
            case Mishap.HalfAText: world.Switches.Answer(path, 200, """{"d":{"coins":1,"version":77,"cas"""); break;
            case Mishap.Silence: world.Switches.Drop(path); break;
            case Mishap.Twice: world.Switches.Twice(path); break;
        }
    }

    /// <summary>
    /// Waits until the tables and the profile are in, as an answer that came after the snapshot
    /// would look like damage done by the mishap.
    /// </summary>
    static TestGame Rested(World world)
    {
        var game = world.SignIn("Annika");
        game.Do(() => SessionManager.Instance.LoadDefaultDataFromServer());
        game.Do(() => SessionManager.Instance.GetProfile());
        game.Wait(4);
        return game;
    }

    /// <summary>
    /// Written as text, the state is compared by value, so a table that was changed in place shows
    /// up as well as one that was replaced.
    /// </summary>
    static string Held() => Json.Write(new object[]
    {
        Data.GetCoins(), Data.GetCash(), Data.PlayerProfileData.s_access_token, Data.appJSONData, GameManager.Instance.StoreData,
        Data.spinWheelRoot, Data.watchVideoCashEncapsulator, Data.onlineLobbyRoot, Data._TeamupGameOverIAPClass, Data.queenchestboxJson,
        OfflineDataConfig.Instance.offlineModeConfig,
    });

    /// <summary>
    /// Searches the log and not the screen, so it tells that the panel was asked for, not that it
    /// is visible.
    /// </summary>
    static bool AsksForAuthorization(TestGame game) =>
        game.App.Log.Lines.Any(line => line.Contains(nameof(PriorityPanelState.PanelAuthorization)));

    /// <summary>
    /// Assert.All goes on after a case that fails and reports them together, so one run names each
    /// call that mishandles the mishap.
    /// </summary>
    [Theory]
    [MemberData(nameof(Mishaps))]
    public void A_bad_answer_changes_nothing_is_told_as_far_as_the_player_asked_and_keeps_nobody_waiting(Mishap mishap) =>
        Assert.All(cases, call => Meet(call, mishap));

    static void Meet(Case call, Mishap mishap)
    {
        using var world = new World();
        var game = Rested(world);
        // These 40 coins give offlineSync something to send. Sent twice, they must end as 1040 and
        // not 1080. A refused reward that comes again ends at 1060: 1000, these 40, and 20 for the
        // reward.
        game.Profile.offlineCoins = 40;
        var before = game.Do(Held);
        var told = 0;
        Lay(world, call.Path, mishap);

        game.Do(() => call.Send(SessionManager.Instance, () => told++));
        // Silence ends only when the call's own time is up, so the wait has to outlast that.
        game.Wait(mishap == Mishap.Silence ? 20.5f : 0.5f);

        Assert.Equal(call.Waits ? 1 : 0, told);
        Assert.False(game.Do(() => SessionManager.Instance.IsFetching));
        Assert.Equal(call.Toasts && mishap is not (Mishap.Unauthorized or Mishap.Twice), game.Says(Constant.msgOnToastSomethingwentWrong));
        Assert.Equal(mishap == Mishap.Unauthorized, AsksForAuthorization(game));
        // A refusal has the line opened anew, to find out what it means.
        if (mishap == Mishap.Unauthorized && call.ComesAgain) Assert.Equal(1060, game.Do(static () => Data.GetCoins()));
        else if (mishap != Mishap.Twice) Assert.Equal(before, game.Do(Held));
        else if (call.Path == NetworkConstant.offlineSync) Assert.Equal((1040, 0), (game.Profile.coins, game.Profile.offlineCoins));
    }

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void A_login_with_a_bad_answer_ends_and_the_next_one_works(Mishap mishap)
    {
        using var world = new World();
        var game = world.Start();
        game.Until(() => GameUtility.GetActiveScene() == Carrom.SceneState.MAINMENU);
        var session = game.App.Get<SessionManager>();
        // The pair (completed, failed) ends as (1, 0) for Twice, as (1, 1) for HalfAText, where a
        // retry completes after the failure, and as (0, 1) for the rest.
        var completed = 0;
        var failed = 0;
        session.LoginCompleteEvent.Add(session, () => completed++);
        session.LoginFailed.Add(session, () => failed++);
        Lay(world, NetworkConstant.loginGuest, mishap);

        game.Do(session.LoginWithGuestToServer);
        game.Wait(21);

        // Only an answer that looked good and couldn't be read is tried again unasked.
        Assert.Equal((mishap is Mishap.Twice or Mishap.HalfAText ? 1 : 0, mishap == Mishap.Twice ? 0 : 1), (completed, failed));
        Assert.Equal(completed == 1, game.Profile.loginType == LoginType.GuestLogin);
        game.Do(session.LoginWithGuestToServer);
        game.Until(() => game.IsConnected && game.Profile.coins == 1000, 1);
    }
}
