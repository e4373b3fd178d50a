namespace Strivane.Game;

/// <summary>Who the player is to Google.</summary>
public sealed record GoogleUser(string UserId, string IdToken, string DisplayName, string ImageUrl);
