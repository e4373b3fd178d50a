namespace Strivane.Game;

/// <summary>Tells whoever wants to play online that this version is too old for it.</summary>
public sealed class ForceUpdate() : UpdatePrompt("update_button_click_force", canWait: false)
{
    protected override Update Record => Configured.forceUpdate;

    [Preview("update-force")]
    static Node Preview() => Opened(new ForceUpdate());
}
