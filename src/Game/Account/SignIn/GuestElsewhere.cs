namespace Strivane.Game;

/// <summary>The guest whom another server's profile on this machine knows. Perhaps it is the same server, at its former address.</summary>
/// <param name="Address">Where that server was.</param>
/// <param name="Looks">How he looks.</param>
/// <param name="Kept">What makes him known again, as <see cref="Constant.SpareKeys"/> names it.</param>
public sealed record GuestElsewhere(string Address, Looks Looks, IReadOnlyDictionary<string, string> Kept)
{
    /// <summary>The same for each address at which he was let in. An older version didn't keep his account's id.</summary>
    internal string Id => Looks.id != "" ? Looks.id : Address;
}
