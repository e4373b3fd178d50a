namespace Strivane.Kit;

/// <summary>The ruby button: what can't be undone.</summary>
public sealed class DangerButton(string name, string text = "") : PushButton(name, text, Palette.Danger);
