namespace Strivane.Game;

/// <summary>Finds the built-in assets by their exact names.</summary>
public sealed class SVResourceHandler() : Node("SVResourceHandler")
{
    public const string GiftThumbnails = "UI_Emoji_Emojis_GiftThumbnail";

    static readonly string[] folders = ["tables", "texts", "flags"];

    static readonly Dictionary<string, string[]> spriteArrays = new()
    {
        ["Inbox_Icons"] = ["empty-inbox", "mode-trick", "empty-friends", "logo"], // for an entry without a picture, by window
        ["Rs9Pack_Icons"] = ["pack-combo", "pack-starter", "gift-box"],
        ["Goal_Icons"] =
        [
            "goal-one-vs-one", "goal-two-vs-two", "goal-win", "goal-any-match", "goal-equip", "goal-queen", "goal-upgrade-striker",
            "goal-bronze-chest", "goal-silver-chest", "goal-buy-chest", "goal-social", "goal-coins", "goal-watch-video", "goal-power-up",
        ],
    };

    public static SVResourceHandler Instance => App.Current.Get<SVResourceHandler>();

    /// <summary>The JSON text of a table; null and a line in the log when there is none of that name.</summary>
    public string? GetTextAsset(string name)
    {
        // The big sandbox has the pucks of the usual formation.
        if (name == "SandboxMode_Puck9") name = "JsonFile_OfflineMode_CoinPosition";
        foreach (var folder in folders)
            if (App.Assets.Has($"{folder}/{name}.json")) return App.Assets.Text($"{folder}/{name}.json");
        App.Log.Error($"TextAsset Not Found in Resources : {name}");
        return null;
    }

    /// <summary>The names of a set of pictures; null and a line in the log when there is none of that name.</summary>
    public IReadOnlyList<string>? GetSpriteArray(string name)
    {
        if (name == GiftThumbnails) return ItemTable.BuiltIn.gifts.ConvertAll(static gift => gift.picture);
        if (spriteArrays.TryGetValue(name, out var pictures)) return pictures;
        App.Log.Error($"Sprite Array Not Found in Resources : {name}");
        return null;
    }
}
