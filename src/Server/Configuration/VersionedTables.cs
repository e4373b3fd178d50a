namespace Strivane.Server;

/// <summary>The tables of which every game holds a copy. It names its version, and gets the table only if ours is another.</summary>
sealed class VersionedTables(GameServer server) : Feature(server)
{
    /// <summary>A table that is the same for all players needs only its row. One with a player's state in it has its own feature.</summary>
    static readonly (string Path, string Table)[] rows =
    [
        ("/get_iap_list_v2", "InventoryData_AndroidCoin"),
        ("/get_spin_wheel_json", "SpinWheelJson"),
        ("/online_lobby_list", "JsonFile_OnlineLobby_Lobby"),
        ("/get_inventory", "equipment"),
        ("/teamup_iap", "team-up-packs"),
        ("/get_chestbox_json", "JsonFile_QueenChest_QueenChestboxJson"),
        ("/offline_playing/get_config_json", "offline-play"),
    ];

    public override void Open()
    {
        foreach (var (path, table) in rows) Post(path, (_, form) => Answer(form, table));
        Post("/gift_config", (_, form) => Answer(form, "gifts", static version => new { items = Array.Empty<int>(), version }));
    }

    /// <summary>The table's "d", or only its version if the game holds that.</summary>
    /// <param name="unchanged">The latter, where it has another form.</param>
    public static object Answer(Form form, string table, Func<int, object>? unchanged = null)
    {
        var version = Tables.Read<int>(table, "d.version");
        return form.Int("version", 0) == version ? unchanged?.Invoke(version) ?? new { version } : Tables.Read(table, "d");
    }
}
