namespace Strivane.Game.Modes.Practice;

/// <summary>The sandbox's line for messages: a short one stays a second longer.</summary>
public sealed class SBPlayerProfileNotification : LocalPlayerProfileNotification
{
    protected override float Seconds(string text) => base.Seconds(text) + (text.Length < 30 ? 1 : 0);
}
