/*
 * Runs the whole exchange about the player's addresses: asking, reading, waiting and passing on.
 * CallPermission with Both asks step by step and ends in CheckForGrantedStatus, which either
 * starts reading or refuses. The device answers later through the Receive methods, which fill
 * emailRes and phoneRes, while WaitForDetails polls those two. ValidatePermissionData should come
 * first, because it sets the callback that learns the outcome.
 */
namespace Strivane.Game;

/// <summary>Which of the player's addresses the game may read.</summary>
[Flags]
public enum PermissionGranted { None, OnlyEmail, OnlyPhoneNumber, Both }

/// <summary>Asks for the player's mail addresses and phone number, and gives the server what it gets.</summary>
public sealed class PermissionHandler() : Node("PermissionHandler")
{
    const string Accounts = "android.permission.GET_ACCOUNTS", PhoneState = "android.permission.READ_PHONE_STATE";
    const string PermissionKey = "Permission", Denied = "Chat Permission Denied";
    const float BetweenRequests = 0.2f, FirstWait = 1, LaterWait = 3;
    const int Retries = 3;

    static readonly string[] Phone = [PhoneState, "android.permission.READ_PHONE_NUMBERS", "android.permission.READ_SMS"];

    Action<bool>? onGranted;
    Routine? checkForResult;

    public static PermissionHandler Instance => App.Current.Get<PermissionHandler>();

    // Null until the device has answered.
    public string? phoneRes { get; private set; }
    public EmailPermissionRes? emailRes { get; private set; }

    /// <summary>Every answer of the device, one on a line. It is never logged.</summary>
    public string m_nativeReplay { get; private set; } = "";

    /// <summary>
    /// A missing emailRes formats to an empty text, as does one with an empty list, so neither
    /// permits chat; one address or a phone number is enough.
    /// </summary>
    public bool canChat => !string.IsNullOrEmpty(phoneRes) || $"{emailRes}" != "";
    public bool isGetAccounsAllowed => Device.IsGranted(Accounts);
    public bool isPhoneNumAllowed => Phone.All(Device.IsGranted);

    IContacts Device => App.Get<IContacts>();

    /// <summary>
    /// The flags add up: mail is 1 and phone is 2, so both together give 3, which is Both. Phone
    /// counts only when its three permissions are all granted.
    /// </summary>
    public PermissionGranted CheckStateAndShareDetail() =>
        (isGetAccounsAllowed ? PermissionGranted.OnlyEmail : 0) | (isPhoneNumAllowed ? PermissionGranted.OnlyPhoneNumber : 0);

    public void CallPermission(PermissionGranted type)
    {
        // Both asks one permission after another and then evaluates the result; a single type just
        // sends one request.
        if (type == PermissionGranted.Both) Run(AskForBoth());
        else if (type != PermissionGranted.None) Device.Request(type == PermissionGranted.OnlyEmail ? Accounts : PhoneState);
    }

    /// <summary>Says who wants to know the outcome, and reads the details if that is allowed already.</summary>
    public void ValidatePermissionData(Action<bool> callback)
    {
        // A new callback replaces the earlier one. Unless both kinds are allowed already, it waits
        // here until asking has finished.
        onGranted = callback;
        if (CheckStateAndShareDetail() == PermissionGranted.Both) ShareDetails();
    }

    public void CheckForGrantedStatus()
    {
        // One of the two kinds is enough to go on.
        var isGranted = CheckStateAndShareDetail() != PermissionGranted.None;
        App.Settings.Set(PermissionKey, isGranted ? 1 : 2);
        if (isGranted) ShareDetails();
        else Deny();
    }

    public void GetPermissionData()
    {
        Device.GetEmail();
        Device.GetPhoneNumber();
    }

    public void GetUniqueID() => Device.GetUniqueID();

    public void SendToAndroid(string message) => Device.ShowToast(message);

    /// <summary>
    /// The raw text is recorded before it is parsed.
    /// </summary>
    public void ReceiveFromEmail(string json) => emailRes = Json.Read<EmailPermissionRes>(Heard(json));

    public void ReceiveFromPhoneNumber(string text) => phoneRes = Heard(text);

    public void ReceiveFromUniqueID(string text) => Heard(text);

    public void ReceiveFromAndroid(string text) => App.Log.Info(text);

    /// <summary>
    /// A scene change may take the callback's owner with it, so the callback is checked again then.
    /// </summary>
    protected override void OnWake() => App.Scenes.Changed.Add(this, _ => onGranted = onGranted.IfAlive());

    string Heard(string answer)
    {
        m_nativeReplay += answer + "\n";
        return answer;
    }

    IEnumerable<Wait> AskForBoth()
    {
        foreach (var permission in (string[])[Accounts, .. Phone])
        {
            Device.Request(permission);
            // Requests go out one at a time: the next has to wait until the player has answered
            // this one.
            yield return Wait.While(() => Device.IsAsking);
            yield return Wait.Seconds(BetweenRequests);
            if (!Device.IsGranted(permission)) break; // who has said no isn't asked three times more
        }
        CheckForGrantedStatus();
    }

    void ShareDetails()
    {
        GetPermissionData();
        // An earlier wait is stopped, or both would call back and send the details.
        Stop(checkForResult);
        checkForResult = Run(WaitForDetails());
    }

    IEnumerable<Wait> WaitForDetails()
    {
        yield return Wait.Seconds(FirstWait);
        // Only missing mail prolongs the wait. At worst it lasts 1 + 3 × 3 = 10 seconds, with the
        // details requested four times in all.
        for (var left = Retries; emailRes == null && left > 0; left--)
        {
            yield return Wait.Seconds(LaterWait);
            GetPermissionData();
        }
        // Null means no answer. An empty answer passes, so the callback can hear true while the
        // server is told 0 for chat.
        if (emailRes == null && phoneRes == null)
        {
            Deny();
            yield break;
        }
        onGranted?.Invoke(true);
        SessionManager.Instance.SendPlayerMetaData(phoneRes ?? "", $"{emailRes}", canChat ? 1 : 0);
    }

    void Deny()
    {
        onGranted?.Invoke(false);
        GameManager.Instance.toastMsg.ShowToast(Denied);
    }
}

/// <summary>The device's mail addresses.</summary>
public sealed class EmailPermissionRes
{
    public List<string> email = [];

    /// <summary>
    /// Two addresses a and b become "a,b", the form that is sent to the server.
    /// </summary>
    public override string ToString() => string.Join(',', email);
}
