namespace Strivane.Game;

/// <summary>What all who listen to a socket need.</summary>
public static class Utils
{
    /// <summary>The argument of an event as text that can be read into a record; null if there is none, or it is no JSON object.</summary>
    public static string? DecodeData(string? argument) => argument != null && Json.IsWhole(argument) ? argument : null;

    /// <summary>A table or a record as the argument of an event; a text goes as one text.</summary>
    public static string? EncodeData(object? argument) => argument == null ? null : Json.Write(argument);
}
