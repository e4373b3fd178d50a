namespace Strivane.Game;

/// <summary>The keys of paid calls that have had no answer. Asking for the same again bears the same key, so it is charged once.</summary>
public sealed class OpenKeys
{
    readonly Dictionary<(string Account, string What), string> keys = [];

    static string Account => GameManager.Instance.dataManager.PlayerProfileData._id;

    public bool IsOpen(string what) => keys.ContainsKey((Account, what));

    public string For(string what) => keys[(Account, what)] = keys.GetValueOrDefault((Account, what)) ?? Call.NewKey();

    /// <summary>A refusal closes a key as a success does.</summary>
    public void Settle(string what, Reply reply)
    {
        if (reply.IsSettled) keys.Remove((Account, what));
    }

    public void Clear() => keys.Clear();
}
