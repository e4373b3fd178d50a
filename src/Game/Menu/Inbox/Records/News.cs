namespace Strivane.Game.Inbox;

/// <summary>The answer with the news.</summary>
public sealed class News
{
    public NewsData d = new();
}

/// <summary>The news, and where something is unread.</summary>
public sealed class NewsData
{
    public List<Message> N = [];
    public Badge B = new();
    public List<InboxTab> E = []; // the windows for which the server has nothing
}

/// <summary>One piece of news. Without a title it is only a picture; it pays, or leads into the game, or to its link.</summary>
public sealed class Message : InboxItem
{
    public string NTO = ""; // link
    public string NT = ""; // kind: only "PRO" gets a card
    public int S; // sort key
    public string T = ""; // title
    public string BT = ""; // the words of its button
    public InboxNavigation CTA = InboxNavigation.NONE;
    public string TYP = ""; // "coins", or cash
    public int AMT; // how much it pays
    public bool IC; // claimed
}
