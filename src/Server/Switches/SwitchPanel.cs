using System.Text.Json;

namespace Strivane.Server;

/// <summary>
/// The switches as POST /switch, for whoever tries the running program: the field "do" names one, the others are its own.
/// </summary>
sealed class SwitchPanel(GameServer server) : Feature(server)
{
    static readonly Dictionary<string, Action<Switches, Form>> words = new(StringComparer.OrdinalIgnoreCase)
    {
        ["drop"] = (switches, form) => switches.Drop(form.Text("name"), Whom(form), Times(form)),
        ["dropAnswer"] = (switches, form) => switches.DropAnswer(form.Text("name"), Whom(form), Times(form)),
        ["twice"] = (switches, form) => switches.Twice(form.Text("name"), Whom(form), Times(form)),
        ["delay"] = (switches, form) =>
            switches.Delay(form.Text("name"), form.Float("seconds", min: 0, max: 3600), Whom(form), Times(form)),
        ["answer"] = AnswerNext,
        ["clear"] = (switches, _) => switches.Clear(),
        ["configure"] = (switches, form) => switches.Configure(form.Read<JsonElement>("json")),
        ["cut"] = (switches, form) => switches.Cut(form.Text("player")),
        ["push"] = PushEvent,
        ["set"] = (switches, form) => switches.Set(form.Text("player"), form.Text("field"), form.Read<JsonElement>("json")),
        ["advance"] = (switches, form) => switches.Advance(TimeSpan.FromSeconds(form.Int("seconds", min: 0))),
        ["roll"] = (switches, form) => switches.Roll(form.Read<int[]>("json")),
        ["seat"] = (switches, form) => switches.Seat(form.Text("player")),
        ["house"] = (switches, form) => switches.HouseIsOpen = form.Flag("open"),
    };

    public override void Open()
    {
        if (Server.Parts.Switches) Post("~/switch", Throw);
    }

    /// <summary>Answers with the clock and with who is connected, since most switches want a player's id.</summary>
    object Throw(Form form)
    {
        if (!form.Request.Loopback) throw new Refused("no such path") { Status = 404 };
        var word = words.GetValueOrDefault(form.Text("do", "")) ?? throw new Refused($"do is one of {string.Join(", ", words.Keys)}");
        try
        {
            word(Server.Switches, form);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            throw new Refused("this value doesn't fit there");
        }
        var connected = AllLines.Select(line => new { player = line.Player, name = Players[line.Player].Name }).ToArray();
        return new { now = Now, connected };
    }

    static void AnswerNext(Switches switches, Form form)
    {
        var status = form.Int("status", min: 200, max: 599);
        switches.Answer(form.Text("name"), status, form.Text("text", "", Request.Largest), Whom(form), Times(form));
    }

    static void PushEvent(Switches switches, Form form)
    {
        var line = form.Flag("teamUp") ? LineKind.TeamUp : LineKind.Main;
        switches.Push(form.Text("player"), form.Text("name"), form.Read<JsonElement>("json"), line);
    }

    static string? Whom(Form form) => form.Has("player") ? form.Text("player") : null;
    static int Times(Form form) => form.Int("times", 1, min: 1);
}
