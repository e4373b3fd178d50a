namespace Strivane.Server;

/// <summary>Reports about other players. They are kept for whoever runs the server; no sanction follows by itself.</summary>
sealed class Reports(GameServer server) : Feature(server)
{
    static readonly string[] reasons = ["Chat", "ProfileImage", "ProfileName"];

    public override void Open() => Post("/report/player", Take);

    public List<Report> About(string culprit) => Store.All<Report>($"{culprit}/");

    // One player has one voice against another, however often he raises it.
    void Take(Player player, Form form)
    {
        var culprit = Players[form.Text("culpritId", longest: 64)];
        var given = form.Text("sReason", longest: 64).Split(", ");
        if (culprit.Id == player.Id) throw new Refused("nobody reports himself");
        if (given.Except(reasons).Any()) throw new Refused("sReason is not valid");
        var id = $"{culprit.Id}/{player.Id}";
        Store.Put(id, new Report(player.Id, [.. given.Union(Store.Find<Report>(id)?.Reasons ?? [])], Now));
    }

    public sealed record Report(string By, string[] Reasons, DateTime At);
}
