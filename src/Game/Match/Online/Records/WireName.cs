namespace Strivane.Game;

/// <summary>States travel as the names of their members, or as their numbers in a text.</summary>
public static class WireName
{
    /// <summary>A text that names no member means the first.</summary>
    public static T Parse<T>(string? text) where T : struct, Enum
    {
        var isMember = Enum.TryParse<T>(text, out var member) && Enum.IsDefined(member);
        return isMember ? member : default;
    }
}
