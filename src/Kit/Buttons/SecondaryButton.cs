namespace Strivane.Kit;

/// <summary>The teal button: claim, buy, collect.</summary>
public sealed class SecondaryButton(string name, string text = "") : PushButton(name, text, Palette.Secondary);
