namespace Strivane.Game;

/// <summary>What the services of the buddies share: their owner, and the form of their calls.</summary>
public abstract class BuddyService(string name, MySocketManager owner) : Node(name)
{
    protected MySocketManager mySocketManager { get; } = owner;
    protected List<Buddy> Buddies => mySocketManager.eventMyBuddyList.classData.d.buddies;

    protected static string OwnId => GameManager.Instance.dataManager.PlayerProfileData._id;
    protected static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    protected static void Announce(INotification banner) => HeaderNotificationManager.Instance.AddNotificationToList(banner);

    /// <summary>Fetches a list of buddies whole.</summary>
    /// <param name="isQuiet">The player hasn't asked for it, and isn't told if it fails.</param>
    protected void FetchList<T>(string path, int page, Action<T> take, bool isQuiet = false) where T : class, new() =>
        Send(path, OnSuccess(take), isQuiet, ("userId", OwnId), ("pageNo", page), ("isAllData", 1));

    /// <summary>An answer that comes after another account has signed in is dropped.</summary>
    protected void Send(string path, Action<Reply> handler, params (string Name, object Value)[] fields) =>
        Send(path, handler, isQuiet: false, fields);

    void Send(string path, Action<Reply> handler, bool isQuiet, params (string Name, object Value)[] fields)
    {
        var call = new Call(path) { Via = Via.Bearer, Toast = !isQuiet };
        foreach (var (field, value) in fields) call[field] = value;
        call.Send(this, SessionManager.ForThisAccount(handler));
    }

    /// <summary>A handler that is told only of a success.</summary>
    protected static Action<Reply> OnSuccess<T>(Action<T> handler) where T : class, new() => reply =>
    {
        if (reply.Succeeded && reply.Read<T>() is { } record) handler(record);
    };
}
