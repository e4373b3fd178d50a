namespace Strivane.Kit;

/// <summary>An outline only: to skip, to do nothing.</summary>
public sealed class GhostButton(string name, string text = "") : PushButton(name, text, Palette.Ghost);
