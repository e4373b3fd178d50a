namespace Strivane.Game;

/// <summary>Finds the built-in assets by their exact names.</summary>
public sealed class SVResourceHandler() : Node("SVResourceHandler")
{
    static readonly string[] folders = ["tables", "texts", "flags"];

    public static SVResourceHandler Instance => App.Current.Get<SVResourceHandler>();

    /// <summary>The JSON text of a table; null and a line in the log when there is none of that name.</summary>
    public string? GetTextAsset(string name)
    {
        foreach (var folder in folders)
            if (App.Assets.Has($"{folder}/{name}.json"))
                return App.Assets.Text($"{folder}/{name}.json");
        App.Log.Error($"TextAsset Not Found in Resources : {name}");
        return null;
    }
}
