namespace Strivane.Kit;

/// <summary>The blue button for everything else.</summary>
public sealed class QuietButton(string name, string text = "") : PushButton(name, text, Palette.Quiet);
