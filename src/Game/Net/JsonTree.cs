namespace Strivane.Game;

/// <summary>A JSON object as it was read. Its values are trees, lists of values, texts, numbers, truths or null.</summary>
public sealed class JsonTree : Dictionary<string, object?>;
