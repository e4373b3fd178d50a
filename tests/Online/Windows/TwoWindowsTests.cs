using System.Numerics;
using Strivane.Stage.Tests;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>Nothing made up: two programs, their server, their windows and the system's mouse.</summary>
[Trait(RealProgram.Starts, RealProgram.Itself)]
public sealed class TwoWindowsTests : IDisposable
{
    const string Left = "A shot has left: ", Come = "A shot has come: ", Serves = "The server listens";

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [LinuxFact]
    public async Task Two_real_programs_sign_in_meet_though_one_is_minimised_and_exchange_shots()
    {
        using var ann = new RealPlayer(In("ann"), In("server"));
        using var bo = new RealPlayer(In("bo"), In("server"));
        const string match = $"The scene {SocketResumeGame.MatchScene} is shown";
        var at = Rehearse();
        RealPlayer[] both = [ann, bo];
        await ann.Until(() => both.Any(player => player.After(Serves).Length > 0), Serves);
        await Switch("do=house&open=false");
        await Switch($"do=answer&name={NetworkConstant.getDailyRewardStatus_V2}&status=200&times=99&text={World.NoReward}");

        await Task.WhenAll(both.Select(async player =>
        {
            await player.Says(Shown(Panel.SelectLoginScreen));
            await player.Click(at["PlayAsGuestButton"], Shown(Panel.GuestLoginScreen));
            // The server's answer may take longer: another click would meet the menu.
            await player.Click(at["DoneButton"], Shown(Panel.MainMenuScreen));
            await player.Says("Login Successful");
            await player.Says("OnConnectGlobal");
            // The lobby that opens is the one for his coins.
            await player.Says("GetProfileCallback");
            await player.Click(at["Btn1v1"], Shown(Panel.NewLobby));
        }));
        // One looks for an opponent, turns to something else, and is called when there is one.
        await ann.Click(at["BtnPlay"], Shown(Panel.SearchingPlayerPannel));
        ann.Minimise();
        await bo.Click(at["BtnPlay"], Shown(Panel.SearchingPlayerPannel));
        await bo.Says(match);
        await ann.Until(() => ann.Title is "Opponent found - Strivane" or "Your turn - Strivane", "a call");
        Assert.Empty(ann.After(match));
        ann.ComeBack();
        await ann.Says(match);
        await ann.Until(() => ann.Title == "Strivane", "the call's end");

        // Each pulls whether or not it is his turn, and so softly that nothing falls and the turn goes on.
        await Task.WhenAll(both.Select(player => Task.Run(() => player.Until(
            () => player.After(Left).Length > 0 && player.After(Come).Length > 0,
            "a shot each way",
            () => player.Pull(at["striker"], at["finger"])))));

        // One that left too late for its turn is lost.
        Assert.Subset(ann.After(Left).ToHashSet(), bo.After(Come).ToHashSet());
        Assert.Subset(bo.After(Left).ToHashSet(), ann.After(Come).ToHashSet());
        Assert.Empty(both.SelectMany(player => player.Faults.Concat(player.After(Server.Matches.BoardsDiffer))));
    }

    static string Shown(Panel panel) => $"The panel {panel} is shown";

    /// <summary>A game in memory goes the same way in a window of the same shape, and tells at which pixels things stand.</summary>
    static Dictionary<string, Vector2> Rehearse()
    {
        using var world = new World();
        var game = world.Start(static app => app.Resize(RealPlayer.Width / (float)RealPlayer.Height));
        var places = new Dictionary<string, Vector2>();
        foreach (var button in (string[])["PlayAsGuestButton", "DoneButton", "Btn1v1", "BtnPlay"])
        {
            game.See(button);
            game.Wait(1);
            places[button] = RealPlayer.Pixel(game, game.Middle(game.See(button)));
            game.Click(button);
        }
        game.Until(() => game.Table?.Match.CanShoot == true, 90);
        var board = game.Table!.Board;
        var striker = game.Do(() => board.GetCanvasPosition(game.Table!.Match.Engine.turnHandler.currentStriker));
        places["striker"] = RealPlayer.Pixel(game, striker);
        places["finger"] = places["striker"] + new Vector2(-18, 6);
        return places;
    }

    string In(string name) => Path.Combine(folder, name);

    async Task Switch(string fields)
    {
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var form = new StringContent(fields, null, "application/x-www-form-urlencoded");
        using var answer = await web.PostAsync(File.ReadLines(In("server/address")).First() + "/switch", form);
        answer.EnsureSuccessStatusCode();
    }
}
