/*
 * Sends desktop notifications over D-Bus and keeps, under the id the server gave each, the action
 * that a click runs. Show and CloseAll only queue work through InTurn, and Try runs it and turns a
 * failure into a log line. The first Show connects and subscribes to the click and close signals;
 * a failure other than an error reply drops the connection, and the next Show opens another.
 * Signal handlers and queued work share the table of ids.
 */
using System.Collections.Concurrent;
using Tmds.DBus.Protocol;

namespace Strivane.Stage;

/// <summary>
/// The notifications of a Linux desktop, over its session bus.
/// Where there is none, or nobody shows them, it leaves a line in the log.
/// </summary>
public sealed class DesktopNotifier(Log log) : INotifier
{
    const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";
    const int AsTheDesktopLikes = -1;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(10), patienceAtTheEnd = TimeSpan.FromSeconds(0.3);

    readonly ConcurrentDictionary<uint, Action> shown = [];
    readonly Lock queue = new();
    Task last = Task.CompletedTask;
    DBusConnection? bus;

    public void Show(Reminder reminder, Action clicked) => InTurn(async () =>
    {
        bus ??= await Connect();
        // The id is known only from the reply, so the action is filed after the call. Without a
        // reply in ten seconds this throws, and Try drops the connection.
        shown[await bus.CallMethodAsync(Notify(bus, reminder), ReadId).WaitAsync(patience)] = clicked;
    });

    public void CloseAll() => InTurn(async () =>
    {
        // Keys is a snapshot, and a close signal may remove an id meanwhile; TryRemove then fails
        // and no call is sent.
        foreach (var id in shown.Keys)
            if (shown.TryRemove(id, out _)) await bus!.CallMethodAsync(Close(bus, id)).WaitAsync(patience);
    });

    public void Dispose()
    {
        // Gives queued work, such as a closing, 0.3 seconds; after that the bus goes even if work
        // is pending.
        last.Wait(patienceAtTheEnd);
        bus?.Dispose();
    }

    // One after the other, so that closing reaches what was shown just before.
    void InTurn(Func<Task> work)
    {
        // Unwrap makes the next work wait for the end of this one, not just for its first await.
        lock (queue) last = last.ContinueWith(_ => Try(work), TaskScheduler.Default).Unwrap();
    }

    async Task Try(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception fault)
        {
            log.Info($"The desktop takes no notification: {fault.Message}");
            // An error reply came over a working connection, so that and the filed ids stay.
            if (fault is DBusErrorReplyException) return;
            bus?.Dispose();
            bus = null;
            shown.Clear();
        }
    }

    async Task<DBusConnection> Connect()
    {
        // Stored before it connects, so that Try can dispose of it when a later step throws.
        var opened = bus = new DBusConnection(DBusAddress.Session ?? throw new IOException("there is no session bus"));
        await opened.ConnectAsync();
        await Watch("ActionInvoked", id => shown.GetValueOrDefault(id)?.Invoke());
        await Watch("NotificationClosed", id => shown.TryRemove(id, out _));
        return opened;

        ValueTask<IDisposable> Watch(string signal, Action<uint> heard) => opened.WatchSignalAsync(Service, Path, Service, signal, ReadId,
            (Notification<uint> told) => { if (told.HasValue) heard(told.Value); }, ObserverFlags.None, emitOnCapturedContext: false);
    }

    static MessageBuffer Notify(DBusConnection bus, Reminder reminder)
    {
        Dictionary<string, VariantValue> hints = new() { ["category"] = $"x-strivane.{reminder.Channel}", ["suppress-sound"] = true };
        if (reminder.Color is { } color) hints["frcolor"] = $"#{color.Red:x2}{color.Green:x2}{color.Blue:x2}";
        using var writer = bus.GetMessageWriter();
        // The writes below must match this signature in order and type.
        writer.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
        writer.WriteString("Strivane");
        writer.WriteUInt32(0); // it replaces none
        writer.WriteString(reminder.Icon);
        writer.WriteString(Plain(reminder.Title));
        // Desktops read markup in the text, and a pushed one holds a stranger's words.
        writer.WriteString(Plain(reminder.Text).Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;"));
        writer.WriteArray((string[])["default", "Strivane"]);
        writer.WriteDictionary(hints);
        writer.WriteInt32(AsTheDesktopLikes);
        return writer.CreateMessage();
    }

    static MessageBuffer Close(DBusConnection bus, uint id)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Path, Service, "CloseNotification", "u");
        writer.WriteUInt32(id);
        return writer.CreateMessage();
    }

    // The bus drops whoever sends a zero inside a text.
    static string Plain(string text) => text.Replace("\0", "");

    /// <summary>
    /// Serves the reply and both signals, since each begins with the id; what follows it stays
    /// unread.
    /// </summary>
    static uint ReadId(Message message, object? _) => message.GetBodyReader().ReadUInt32();
}
