namespace Strivane.Game;

/// <summary>
/// Marks a static method that builds a screen, panel or popup in a typical state with made-up data. The gallery draws it,
/// and a test checks it at several window shapes.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PreviewAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>Seconds of play before the picture is taken: long enough for what comes in to have come in.</summary>
    public float After { get; init; } = 1;
}
