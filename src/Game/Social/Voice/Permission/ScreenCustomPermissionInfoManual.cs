namespace Strivane.Game;

/// <summary>Says how to allow the microphone later.</summary>
public sealed class ScreenCustomPermissionInfoManual() : PermissionInfo("ScreenCustomPermissionInfoManual",
    "_To talk later, tap the microphone at a VIP table.", new PrimaryButton("okayButton", "_OK"))
{
    protected override void OnHide()
    {
        enableFromFtue = false;
        base.OnHide();
    }

    [Preview("microphone-info-manual", After = 1)]
    static Node Shown() => new ScreenCustomPermissionInfoManual { Active = true };
}
