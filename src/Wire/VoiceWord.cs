namespace Strivane.Wire;

/// <summary>A text message of a <see cref="VoiceLine"/>, such as "joined 2": what has happened, and to which voice.</summary>
public readonly record struct VoiceWord(string What, uint Voice = 0)
{
    /// <summary>The room has let this end in; or has closed for good, as its match is over.</summary>
    public const string Welcome = "welcome", Over = "over";

    /// <summary>Of the other seat. The last two are also what a game says of itself.</summary>
    public const string Joined = "joined", Left = "left", Muted = "muted", Unmuted = "unmuted";

    public static VoiceWord? Read(string text) =>
        text.Split(' ') is [var what, var who] && uint.TryParse(who, out var voice) ? new(what, voice) : null;

    public override string ToString() => $"{What} {Voice}";
}
