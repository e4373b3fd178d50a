namespace Strivane.Game;

/// <summary>Says what the microphone is for.</summary>
public sealed class ScreenCustomPermissionInfo() : PermissionInfo("ScreenCustomPermissionInfo",
    "_Allow the microphone to talk with your opponent.", new QuietButton("denyButton", "_Not now"), new PrimaryButton("okayButton", "_OK"))
{
    [Preview("microphone-info", After = 1)]
    static Node Shown() => new ScreenCustomPermissionInfo { Active = true };
}
