namespace Strivane.Game;

/// <summary>Asks whether to leave the game.</summary>
public sealed class QuitPannel : MenuPanel
{
    const float ZoomTime = 0.3f;

    readonly Node window, picture;
    readonly AdvertRoom advert;

    public QuitPannel()
    {
        Add(window = new Node("Window"));
        var popup = window.Add(new Popup("BackgroundBox", "_Leave Strivane?", Popup.Question));
        popup.Body.Add(picture = new Image("Picture") { Picture = "quit", Place = Place.At(0, 0, 480, 336) });
        popup.Say("_The board waits for you.");
        popup.Body.Add(advert = new AdvertRoom(popup));
        var btnYes = new QuietButton("ok", "_Leave");
        var btnNo = new PrimaryButton("cancel", "_Stay");
        popup.Body.Add(new ButtonRow(btnYes, btnNo));
        btnYes.Clicked.Add(this, OnClickYes);
        btnNo.Clicked.Add(this, OnClickBack);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        // The picture is shown only if there is no advert. It is hidden first, because the advert measures the room that is free.
        picture.Active = false;
        picture.Active = !advert.Fill();
        Reports.FireMainMenuBackButton();
        window.PopIn(ZoomTime);
    }

    protected override void OnHide() => advert.Clear();

    protected override void OnBackKey() => FadeTo(MainMenuUIPanelState.MainMenuScreen);

    void OnClickYes()
    {
        if (IsCurrent) App.Quit();
    }
}
