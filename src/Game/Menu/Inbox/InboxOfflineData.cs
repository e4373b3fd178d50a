/*
 * Keeps a list of read entry ids as JSON in the settings, with the parsed copy cached in read.
 * PushOfflineData adds an id and tells the manager to update its badge; when OnSetReadStatus
 * reports ids as confirmed, PopOfflineData takes them out.
 */
namespace Strivane.Game;

/// <summary>The ids of the inbox's entries that were read on this machine, kept until the server has confirmed them.</summary>
public sealed class InboxOfflineData() : Node("InboxOfflineData")
{
    InboxReadData? read;

    public static InboxOfflineData Instance => App.Current.Get<InboxOfflineData>();

    List<string> Ids => (read ?? LoadOfflineData()).list;

    public static string GetOfflineDataTag() => "INBOX_OFFLINE_DATA";

    public List<string> GetIds() => [.. LoadOfflineData().list];
    public bool CheckReadStatus(string id) => Ids.Contains(id);

    public void PushOfflineData(string id)
    {
        if (!Ids.Contains(id)) Ids.Add(id);
        Save();
        InboxManager.Instance.SetBadgeFlag();
    }

    public void PopOfflineData(string id)
    {
        if (Ids.Remove(id)) Save();
    }

    /// <summary>
    /// Reads the settings each time and replaces the cache; without a stored value it starts an
    /// empty list.
    /// </summary>
    public InboxReadData LoadOfflineData() => read = GameManager.Instance.dataManager.Stored<InboxReadData>(GetOfflineDataTag()) ?? new();

    public void DeleteKey()
    {
        read = null;
        App.Settings.Delete(GetOfflineDataTag());
    }

    protected override void OnWake() => InboxManager.Instance.OnSetReadStatus.Add(this, confirmed => confirmed.ForEach(PopOfflineData));

    /// <summary>
    /// Both callers go through Ids first, so read is already loaded here.
    /// </summary>
    void Save() => App.Settings.Set(GetOfflineDataTag(), Json.Write(read!));

    public sealed class InboxReadData
    {
        public List<string> list = [];
    }
}
