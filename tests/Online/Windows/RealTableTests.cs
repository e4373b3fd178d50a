using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Strivane.Game.Modes.Legacy;
using Strivane.Stage.Tests;

namespace Strivane.Game.Tests;

/// <summary>Real programs at the tables to which <see cref="TwoWindowsTests"/> doesn't come.</summary>
[Trait(RealProgram.Starts, RealProgram.Itself)]
public sealed class RealTableTests : IDisposable
{
    const int SoundRate = 44_100;

    readonly RealTable table = new();

    public void Dispose() => table.Dispose();

    [LinuxFact]
    public async Task At_a_table_of_four_shots_go_and_come()
    {
        string[] way = ["Btn2v2", "BtnPlay"];
        var at = RealTable.Rehearse(way, Striker);
        table.MeetBeginners(0);
        using var ann = table.Open(0);
        await Go(way, at, ann);
        await ann.Says($"The scene {SocketTeamup.MatchScene} is shown");
        await PullUntil(ann, at, "A shot has left: ", "A shot has come: ");
    }

    [LinuxFact]
    public async Task An_older_match_reports_shots_and_shows_those_of_the_other()
    {
        string[] way = ["Btn1v1", "BtnPlay"];
        var at = RealTable.Rehearse(way, OlderStriker, static app => app.Get<GameManager>()._CodeBase = CodeBase.Legacy);
        table.MeetBeginners(0);
        using var ann = table.Open(0, ["--legacy"]);
        await Go(way, at, ann);
        await ann.Says("The scene OnlineModeScene is shown");
        await PullUntil(ann, at, "EmitGameSync  args", "EmitGameSyncCallback");
    }

    [LinuxFact]
    public async Task At_a_table_of_the_lounge_one_hears_the_other_and_a_message_reaches_his_desktop()
    {
        const int pitch = 440;
        var spoken = table.File("spoken");
        var heard = table.File("heard");
        var tone = Enumerable.Range(0, 120 * SoundRate).Select(static at => (short)(8000 * Math.Sin(Math.Tau * pitch * at / SoundRate)));
        File.WriteAllBytes(spoken, MemoryMarshal.AsBytes<short>(tone.ToArray()));
        string[] way = ["BtnVip", "ScrollObjVip/BtnPlay"];
        var at = RealTable.Rehearse(way, Striker);
        using var desktop = new FakeDesktop();
        // This driver reads the microphone from a file, and writes what the speakers play into another.
        using var ann = table.Open(0, environment: new()
        {
            ["SDL_AUDIODRIVER"] = "disk",
            ["SDL_AUDIO_DISK_INPUT_FILE"] = spoken,
            ["SDL_AUDIO_DISK_OUTPUT_FILE"] = "/dev/null",
        });
        using var bo = table.Open(1, environment: new()
        {
            ["SDL_AUDIODRIVER"] = "disk",
            ["SDL_AUDIO_DISK_OUTPUT_FILE"] = heard,
            ["DBUS_SESSION_BUS_ADDRESS"] = desktop.Address,
        });
        table.Switch("do=house&open=false");
        await Go(way, at, ann, bo);
        await bo.Says($"The scene {SocketResumeGame.MatchScene} is shown");
        await bo.Until(() => Math.Abs(PitchOf(heard) - pitch) < 5, "the other's voice");

        const string title = "Your friend waits";
        var message = Server.Envelope.Long.Wrap(new Dictionary<string, string> { [FirebaseInitializer.TitleKey] = title });
        var json = Encoding.UTF8.GetString(Server.Json.Write(message));
        table.Switch($"do=push&player={table.Ids[1]}&name={LocalPush.EventName}&json={json}");
        await bo.Until(() => desktop.Shown.Contains(title), "a notification");
    }

    /// <summary>
    /// That of the usual wave in the last half second that was written there, in two channels: a busy machine leaves gaps.
    /// </summary>
    static int PitchOf(string sound)
    {
        using var file = new FileStream(sound, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var samples = new short[SoundRate];
        var length = samples.Length * sizeof(short);
        if (file.Length < length) return 0;
        file.Position = (file.Length - length) / 4 * 4;
        file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        var left = samples.Where(static (_, at) => at % 2 == 0).ToArray();
        int[] waves = [.. Enumerable.Range(1, left.Length - 1).Where(at => left[at - 1] < 0 && left[at] >= 0)];
        int[] lengths = [.. waves.Zip(waves.Skip(1), static (from, to) => to - from).Order()];
        return lengths.Length > 0 ? SoundRate / lengths[lengths.Length / 2] : 0;
    }

    /// <summary>To the lobby and, as soon as all are there, to a search.</summary>
    static async Task Go(string[] way, Dictionary<string, Vector2> at, params RealPlayer[] players)
    {
        await Task.WhenAll(players.Select(async player =>
        {
            await player.Says("GetProfileCallback");
            await player.Says("The scene IntroScene is shown");
            await player.Click(at[way[0]], "The panel NewLobby is shown");
        }));
        await Task.WhenAll(players.Select(player => player.Click(at[way[1]], "Searching")));
    }

    /// <summary>
    /// Pulls whether or not it is his turn, and so softly that nothing falls. It does so to both sides in turn: a puck may have made the
    /// striker stand beside its usual place, and let go over the striker, a pull shoots nothing.
    /// </summary>
    static async Task PullUntil(RealPlayer player, Dictionary<string, Vector2> at, params string[] signs)
    {
        var striker = at["striker"];
        var pull = new Vector2(-18, 6);
        await player.Until(
            () => signs.All(sign => player.After(sign).Length > 0),
            string.Join(" and ", signs),
            () =>
            {
                player.Pull(striker, striker + pull);
                pull.X = -pull.X;
            });
        Assert.Empty(player.Faults);
    }

    static Vector2? Striker(TestGame game) => game.Table is not { Match.CanShoot: true } table ? null
        : game.Do(() => table.Board.GetCanvasPosition(table.Match.Engine.turnHandler.currentStriker));

    static Vector2? OlderStriker(TestGame game) => game.Do<Vector2?>(() =>
    {
        var match = game.App.Scenes.Active == "OnlineModeScene" ? game.App.Find<GameController>() : null;
        var isReady = match is { StrikerController.svStriker.IsWaiting: true, AllowsTouches: true };
        return isReady ? match!.ToScreen(match.StrikerController.svStriker.position) : null;
    });
}
