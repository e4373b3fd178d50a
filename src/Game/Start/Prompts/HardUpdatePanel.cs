namespace Strivane.Game;

/// <summary>Bars a version that can't go on at all.</summary>
public sealed class HardUpdatePanel() : UpdatePrompt("update_button_click_hard", canWait: false)
{
    protected override Update Record => Configured.hardUpdate;

    [Preview("update-hard")]
    static Node Preview() => Opened(new HardUpdatePanel());
}
