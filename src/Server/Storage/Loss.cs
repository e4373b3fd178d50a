namespace Strivane.Server;

/// <summary>
/// Stands among the records after damage that may have cost players of whom nothing is known any longer. For some days a stranger may
/// be one of them, so he isn't logged out: the server's owner may find an older copy.
/// </summary>
sealed record Loss
{
    public const string Id = "players";
    public const string Key = $"{nameof(Loss)}/{Id}";

    public static readonly TimeSpan Remembered = TimeSpan.FromDays(7);
}
