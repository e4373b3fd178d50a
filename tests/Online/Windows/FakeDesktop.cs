using System.Collections.Concurrent;
using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace Strivane.Game.Tests;

/// <summary>A session bus of its own, with a desktop that takes notifications and shows them to nobody.</summary>
sealed class FakeDesktop : IPathMethodHandler, IDisposable
{
    readonly Process bus;
    readonly DBusConnection connection;

    public FakeDesktop()
    {
        string[] arguments = ["--session", "--nofork", "--nopidfile", "--print-address"];
        bus = Process.Start(new ProcessStartInfo("dbus-daemon", arguments) { RedirectStandardOutput = true })!;
        Address = bus.StandardOutput.ReadLine()!;
        connection = new(Address);
        connection.ConnectAsync().AsTask().Wait();
        connection.AddMethodHandler(this);
        connection.RequestNameAsync("org.freedesktop.Notifications", RequestNameOptions.Default).Wait();
    }

    public string Address { get; }

    /// <summary>The titles of the notifications.</summary>
    public ConcurrentQueue<string> Shown { get; } = [];

    public string Path => "/org/freedesktop/Notifications";
    public bool HandlesChildPaths => false;

    public ValueTask HandleMethodAsync(MethodContext context)
    {
        if (context.Request.MemberAsString != "Notify") return ValueTask.CompletedTask;
        var reader = context.Request.GetBodyReader();
        reader.ReadString();
        reader.ReadUInt32();
        reader.ReadString();
        Shown.Enqueue(reader.ReadString());
        using var writer = context.CreateReplyWriter("u");
        writer.WriteUInt32((uint)Shown.Count);
        context.Reply(writer.CreateMessage());
        return ValueTask.CompletedTask;
    }

    public void Dispose()
    {
        connection.Dispose();
        bus.Kill();
        bus.WaitForExit();
        bus.Dispose();
    }
}
