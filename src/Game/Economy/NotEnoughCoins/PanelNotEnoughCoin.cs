/*
 * Puts the message about missing money into a menu panel. The popup is built once, but its text is
 * read again at each showing, because amount and currency can differ from the last time. The way
 * to the store goes through OutOfCoins, which picks coins or cash by the same flag as the message.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Tells how many coins or how much cash is missing, and offers the way to the store.</summary>
public sealed class PanelNotEnoughCoin : MenuPanel
{
    readonly MissingMoney missing;

    public PanelNotEnoughCoin()
    {
        var btnBack = new QuietButton("BtnBack", "_Not now");
        var btnStore = new PrimaryButton("BtnBuyNow", "_Store");
        var popup = Add(new Popup("Panel", "_NOT ENOUGH COIN", Popup.Question));
        missing = new MissingMoney(popup);
        popup.Body.Add(new ButtonRow(btnBack, btnStore));
        foreach (var button in (Button[])[popup.Close!, btnBack]) button.Clicked.Add(this, OnClickBack);
        btnStore.Clicked.Add(this, OnClickStore);
    }

    protected override void OnShow()
    {
        missing.Show();
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY);
    }

    void OnClickStore()
    {
        if (Needs.Server()) OutOfCoins.GoToStore();
    }

    /// <summary>
    /// Sets only the amount; the currency is whatever the flag in GameManager says.
    /// </summary>
    [Preview("not-enough-coins")]
    static Node Preview() => MenuPreviews.Open(State.PanelNotEnoughCoin, before: static () => Hub.requiredAmtOnLobbyJoin = 1250);
}
