namespace Strivane.Wire;

/// <summary>An event that was heard on a line.</summary>
/// <param name="Json">Its first argument as JSON text; null if it has none.</param>
/// <param name="Answer">Sends the acknowledgement, with one JSON argument or none, now or later; null if none was asked for.</param>
public readonly record struct LineEvent(string Name, string? Json = null, Action<string?>? Answer = null);
