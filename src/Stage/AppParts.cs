using Strivane.Wire;

namespace Strivane.Stage;

/// <summary>What an App stands on. As it is, it suits tests: settings in memory, no sound, no network.</summary>
public sealed record AppParts
{
    public Log Log { get; init; } = new();
    public Assets Assets { get; init; } = Assets.BesideProgram;
    public Machine Machine { get; init; } = new();
    public Settings Settings { get; init; } = new();
    public Sound Sound { get; init; } = new();
    public Web Web { get; init; } = new();

    /// <summary>Without one, the luck is new each time; but on a <see cref="TestStage"/> it is always the same.</summary>
    public Random? Random { get; init; }

    /// <summary>Makes the way for an event line to a WebSocket's address.</summary>
    public Func<Uri, ITransport> Dial { get; init; } = static _ => MemoryTransport.Nowhere();

    /// <summary>Leads a voice line to its server, or ends it.</summary>
    public Action<VoiceLine, VoiceCall> DialVoice { get; init; } = static (line, _) => line.End("Nobody answers there");

    public IHeadset? Headset { get; init; }

    /// <summary>The link with which the program was started.</summary>
    public string? Link { get; init; }

    /// <summary>Asked for each call, since the port may change when another game takes the server over.</summary>
    public Func<string> Server { get; init; } = () => "http://127.0.0.1:3000";

    /// <summary>What the player types to start this program.</summary>
    public string Command { get; init; } = "./play";

    public ServerLoss ServerLoss { get; init; } = new();

    /// <summary>Where the game may keep files of its own; it is made when the first one is written.</summary>
    public string Folder { get; init; } = Path.Combine(Path.GetTempPath(), $"strivane-{Random.Shared.NextInt64():x}");

    /// <summary>
    /// Without one, it is the machine's; but on a <see cref="TestStage"/> a made-up one, which goes with the game's time.
    /// </summary>
    public Func<DateTime>? Clock { get; init; }
}
