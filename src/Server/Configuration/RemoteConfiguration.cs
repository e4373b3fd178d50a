using System.Text.Json;
using System.Text.Json.Nodes;

namespace Strivane.Server;

/// <summary>The document that tunes the game, its older form, and the country of a caller.</summary>
sealed class RemoteConfiguration(GameServer server) : Feature(server)
{
    const string CountryPath = "/ip_country";

    (string Version, Response Whole)? document;
    JsonObject? changed;

    public override void Open()
    {
        Get("/api/v2/json/get/SV/*", Fetch).In(Envelope.Bare);
        Post("/api/v1/carrom/json/get", static _ => Tables.Read("older-configuration")).In(Envelope.Bare);

        // The server has no map of addresses; its players sit at its machine or in its network.
        Get("~" + CountryPath, _ => new { countryCode = Server.Parts.Country }).In(Envelope.Bare);
    }

    /// <summary>A section as this server's games get it, with what a switch has laid over it.</summary>
    public T Read<T>(string section) => changed == null
        ? Configured.Read<T>(section)
        : Records.Read<T>(JsonElement.Parse(section.Split('.').Aggregate((JsonNode)changed, (outer, name) => outer[name]!).ToJsonString()));

    /// <summary>Lays some values over the document, until the server ends.</summary>
    internal void Change(JsonObject values)
    {
        Lay(changed ??= JsonObject.Create(Tables.Read(Configured.Table))!, values);
        document = null;
    }

    /// <summary>From the machine's locale, such as "en_IN.UTF-8".</summary>
    internal static string CountryOfThisMachine()
    {
        // One that is set to nothing counts as unset.
        string[] variables = ["LC_ALL", "LANG"];
        var locale = variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static value => value is { Length: > 0 }) ?? "";
        return locale.Split('_') is [_, [>= 'A' and <= 'Z', >= 'A' and <= 'Z', ..] rest, ..] ? rest[..2] : "";
    }

    object Fetch(Form form)
    {
        var (version, whole) = document ??= Compose();
        return form.Text("conf_ver", "") == version ? new { conf_ver = version } : whole;
    }

    static void Lay(JsonObject under, JsonObject over)
    {
        foreach (var (name, value) in over)
            if (under[name] is JsonObject section && value is JsonObject values) Lay(section, values);
            else under[name] = value?.DeepClone();
    }

    // The version is made from the content, so no change of the table can miss a game.
    (string, Response) Compose()
    {
        var whole = changed?.DeepClone() ?? JsonObject.Create(Tables.Read(Configured.Table))!;
        whole["settings"]!["ipCountryUrl"] = CountryPath;
        whole["settings"]!["xpForWin"] = MatchRules.Table.Xp.Won;
        var version = Tokens.Hash(whole.ToJsonString())[..12];
        whole["conf_ver"] = version;
        return (version, new(200, Json.Write(whole)));
    }
}
