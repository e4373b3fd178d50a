namespace Strivane.Game.Inbox;

/// <summary>What the entries of all four lists have.</summary>
public abstract class InboxItem
{
    public string _id = "";
    public string IU = ""; // the picture's address
    public string D = ""; // description
    public bool IR; // read, as far as the server knows
}
