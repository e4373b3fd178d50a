namespace Strivane.Game;

/// <summary>Push messages on a desktop. The token is random; a message comes as an event on the line, and waits to be opened.</summary>
public sealed class LocalPush() : StandIn("Push", Outcome.Success), IPushService
{
    public const string EventName = "pushMessage";

    public Signal<string> TokenReceived { get; } = new();
    public Signal<IReadOnlyDictionary<string, string>> MessageReceived { get; } = new();

    /// <summary>A message is to be shown: its title, its text, and what to do when it is clicked.</summary>
    public Signal<string, string, Action> Arrived { get; } = new();

    public void RegisterForToken() => Answer(
        () => TokenReceived.Raise(App.Settings.GetString(Constant.prefasFCMDeviceToken, Call.NewSecret())),
        () => App.Log.Info("The push service gives no token"));

    public void OnPushMessage(Message message)
    {
        var data = message.data;
        var title = data.GetValueOrDefault(FirebaseInitializer.TitleKey, "");
        var body = data.GetValueOrDefault("body", "");
        Arrived.Raise(title, body, () => MessageReceived.Raise(data));
    }

    public sealed class Message
    {
        public Dictionary<string, string> data = [];
    }
}
