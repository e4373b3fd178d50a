namespace Strivane.Game;

/// <summary>A popup of the shop of power-ups: it waits, hidden, for its next showing.</summary>
public abstract class ShopDialog : Dialog, ITakesBack
{
    protected ShopDialog(string name, string title, float width = Popup.Question) : base(name, title, width)
    {
        Stays = true;
        Active = false;
    }

    /// <summary>What the back key does in place of closing it; a match has rules of its own.</summary>
    public Action? Back { get; set; }

    void ITakesBack.OnClickBack() => (Back ?? Close)();
}
