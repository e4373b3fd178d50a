namespace Strivane.Wire;

/// <summary>What a friend types after the game's name. The game copies it, and the page that an invitation's link opens shows the same.</summary>
public static class JoinCommand
{
    /// <param name="link">The invitation; null if it is of no more use.</param>
    public static string For(Uri server, Uri? link)
    {
        var place = server.Scheme == Uri.UriSchemeHttps ? $"https://{server.Authority}" : $"{server.Host}:{server.Port}";
        return $"--join {Word(place)}" + (link == null ? "" : $" --link {Word($"{link}")}");
    }

    // An IPv6 address has brackets, which zsh takes for a pattern.
    static string Word(string address) => address.Contains('[') ? $"\"{address}\"" : address;
}
