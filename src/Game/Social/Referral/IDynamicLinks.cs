namespace Strivane.Game;

/// <summary>The service that makes long links short, and tells the long one when the game is opened by either.</summary>
public interface IDynamicLinks
{
    Signal<string> Received { get; }

    /// <param name="components">What the link is made of.</param>
    /// <param name="answer">Told the short link, or null if there is none to be had.</param>
    void GetShortLink(LinkComponents components, Action<ShortLink?> answer);
}

/// <summary>A long link, the apps that open it, and how it looks where it is shared.</summary>
public sealed record LinkComponents(string Link, string DomainPrefix, string PackageName, string AppleId, string Title, string ImageUrl);

public sealed record ShortLink(string Url, IReadOnlyList<string> Warnings);
