namespace Strivane.Game;

/// <summary>The marigold button: the one main action of a screen.</summary>
public sealed class PrimaryButton(string name, string text = "") : PushButton(name, text, Palette.Primary);
