namespace Strivane.Game;

/// <summary>Keeps the calls that must reach the server even if the game ends first. Each account has its own queue.</summary>
public sealed partial class OfflineDataHandler() : Node("OfflineDataHandler")
{
    public const string OFFLINE_DATA = "OFFLINE_DATA";

    readonly List<Sent> underWay = [];

    public static OfflineDataHandler Instance => App.Current.Get<OfflineDataHandler>();

    /// <summary>The present account's queue, as it is stored: there is no second copy that could belong to another.</summary>
    public OfflineData offlineData => LoadOfflineData();

    static DataManager Data => GameManager.Instance.dataManager;

    public string GetOfflineDataTag() => $"{OFFLINE_DATA}_{Data.PlayerProfileData._id}";

    public OfflineData LoadOfflineData() => Data.Kept<OfflineData>(GetOfflineDataTag());

    public bool IsDuplicateEntry(OfflineDataElement obj) => Twin(obj) != null;

    /// <summary>Whether a call of this entry still waits for its answer.</summary>
    public bool IsUnderWay(OfflineDataElement entry) => underWay.Exists(sent => sent.Entry.Key == entry.Key);

    /// <summary>
    /// Whether one more claim fits into what is left of a day's allowance, after those in the queue.
    /// Below zero, that isn't known yet.
    /// </summary>
    public bool HasRoom(int left, params string[] paths) =>
        left < 0 || left > offlineData.list.Count(entry => paths.Any(path => entry.Tag.StartsWith(path, StringComparison.Ordinal)));

    /// <summary>
    /// Queues a call and returns its entry. If the same call waits already, returns that entry, so that it isn't paid twice.
    /// </summary>
    public OfflineDataElement PushOfflineData(OfflineDataElement entry)
    {
        if (Twin(entry) is { } earlier) return earlier;
        Change(GetOfflineDataTag(), list => list.Add(entry));
        return entry;
    }

    /// <summary>Removes the oldest entry with a tag, or with a tag and a type.</summary>
    public void PopOfflineData(string Tag, string? Type = null) =>
        Remove(GetOfflineDataTag(), entry => entry.Tag == Tag && (Type == null || entry.Type == Type));

    internal Sent Sending(OfflineDataElement entry, string key)
    {
        if (entry.Key == "") entry.Key = key;
        underWay.Add(new(this, GetOfflineDataTag(), PushOfflineData(entry)));
        return underWay[^1];
    }

    // Compares the type too: a puck and a frame may have the same id, but are two purchases.
    OfflineDataElement? Twin(OfflineDataElement of) =>
        offlineData.list.Find(entry => (entry.Tag, entry.Id, entry.Type, entry.Reward) == (of.Tag, of.Id, of.Type, of.Reward));

    void Remove(string queue, Predicate<OfflineDataElement> wanted) => Change(queue, list =>
    {
        if (list.Find(wanted) is { } entry) list.Remove(entry);
    });

    void Change(string queue, Action<List<OfflineDataElement>> change)
    {
        var stored = Data.Kept<OfflineData>(queue);
        change(stored.list);
        App.Settings.Set(queue, Json.Write(stored));
    }

    /// <summary>An entry on its way, and the queue of the account that sent it.</summary>
    internal sealed record Sent(OfflineDataHandler Handler, string Queue, OfflineDataElement Entry)
    {
        /// <summary>Settled means answered, also by a refusal: what was too dear today mustn't be bought unasked tomorrow.</summary>
        public void End(bool isSettled)
        {
            Handler.underWay.Remove(this);
            if (isSettled) Handler.Remove(Queue, entry => entry.Key == Entry.Key);
        }
    }
}
