/*
 * Tells the player why a search failed: NewLobby reopens the dialog when it shows after such a
 * search, OnShow picks one of three messages, and both OK and back return to
 * NewLobby.OnBackClicked.
 */
namespace Strivane.Game;

/// <summary>Says why a search has ended without a match: nobody was there, or the network failed.</summary>
public sealed class PlayerNotFound : Dialog
{
    readonly NewLobby newLobby;
    readonly Image picture;
    readonly Label mTxtNoPlayerFound;

    public PlayerNotFound(NewLobby newLobby) : base("PanelNoPlayerFound", "_PLAYER NOT FOUND", Popup.Question)
    {
        this.newLobby = newLobby;
        Active = false;
        Stays = true;
        Window.Body.Add(picture = new Image("Picture") { Place = Place.At(0, 0, 480, 336) });
        mTxtNoPlayerFound = Window.Say("_PLAYER NOT FOUND MSG").FindDown<Label>()!;
        mTxtNoPlayerFound.Name = "TxtNoPlayerFound";
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        base.OnShow();
        newLobby.createProfileRef.DisableScroll = true;
        var hasInternet = ThirdParty.Instance.IsInternetAvailable();
        // The network is blamed only while at least one response is awaited. Without a
        // SerchingPlayer the comparison with null is false, so the search counts as answered, even
        // offline.
        var isAnswered = (hasInternet && Needs.IsConnected) || !(SerchingPlayer.Instance?.waitForResponseCnt >= 1);
        if (isAnswered) Say("_PLAYER NOT FOUND", "_PLAYER NOT FOUND MSG", "not-found");
        else if (hasInternet) Say("Searching failed!", "_The server doesn't answer", "no-internet");
        else Say("Searching failed!", Constant.strNoInterNet, "no-internet");
    }

    void Say(string title, string reason, string image)
    {
        Window.Title = title;
        mTxtNoPlayerFound.Text = reason;
        picture.Picture = image;
    }

    /// <summary>
    /// The lobby closes the dialog, since it must also free the strip locked in OnShow.
    /// </summary>
    protected override void OnClickBack() => newLobby.OnBackClicked();
}
