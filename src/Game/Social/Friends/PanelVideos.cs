/*
 * Lists the configured videos in a dialog and opens the one tapped through App.Links. The dialog
 * starts hidden and is kept by its owner; its cells are made in OnShow, once there are videos to
 * list. While it shows, the main menu's footer is hidden and isPanelVdoOn is set on the game
 * manager; OnHide undoes both, the footer under a condition.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The videos that the configuration names, each opened in the browser. Show it with <see cref="Dialog.Reopen"/>.</summary>
public sealed class PanelVideos : Dialog
{
    const float Tallest = 900;

    readonly ScrollView scrollView;
    readonly Column mContent = new("Content") { Gap = 16, Padding = 8 };
    readonly Label none;

    public PanelVideos() : base("PanelVideos", "_Videos")
    {
        Stays = true;
        Active = false;
        // The height of 0 is a start value; OnShow sets the real one when it knows the number of
        // videos.
        Window.Body.Add(scrollView = new ScrollView("ScrollView", content: mContent) { Fades = true, Place = Place.TopWide(0, 0) });
        Window.Body.Add(none = new Label("None", "_No videos yet") { Style = Letter.Body.Centered, Color = Palette.Muted });
        none.Place = Place.TopWide(0, 200);
    }

    static GameManager Hub => GameManager.Instance;

    protected override void OnShow()
    {
        base.OnShow();
        Hub.isPanelVdoOn = true;
        ItroGameController.GetInstance()?.uiMainMenuFooter.Active = false;
        // Cells from an earlier showing are used again. If there were no videos then, the list is
        // still empty and the configuration is read once more.
        if (mContent.Children.Count > 0) return;
        foreach (var video in Hub.dataManager.appJSONData.settings.video) mContent.Add(new VideoCellScript(video.title, video.url));
        scrollView.Active = mContent.Children.Count > 0;
        none.Active = mContent.Children.Count == 0;
        // A video takes 120 + 16 = 136; the gap counted after the last one makes up for the
        // padding of 8 above and below. Three videos give 408, while seven would give 952 and are
        // held at 900, to be scrolled.
        scrollView.Height = Math.Min(Tallest, mContent.Children.Count * (VideoCellScript.Tall + mContent.Gap));
    }

    protected override void OnHide()
    {
        App.Find<GameManager>()?.isPanelVdoOn = false;
        // The footer comes back if the friends' panel is still the current one. On another screen
        // it is left as that screen has it.
        if (LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.PVPChallengePanel)
            ItroGameController.GetInstance()?.uiMainMenuFooter.Active = true;
    }
}

/// <summary>One video, by its title.</summary>
public sealed class VideoCellScript : Button
{
    public const float Tall = 120;

    readonly string _StrLink;

    public VideoCellScript(string _StrTitle, string _StrLink) : base("VideoCell")
    {
        this._StrLink = _StrLink;
        Place = Place.TopWide(0, Tall);
        Add(new Surface("Ground", Palette.PanelChosen) { Radius = 32, Shadow = Palette.Low });
        Add(new Disc("Play", MaterialIconKind.Play, 72, 44) { Place = Place.Left(64, 0, 72, 72) });
        var title = Add(new Label("TxtTitle", _StrTitle) { Verbatim = true, Style = Letter.Title, Color = Palette.Ivory });
        title.Place = Place.Fill(124, 0, 32, 0);
        Clicked.Add(this, OnClickLink);
    }

    public void OnClickLink() => App.Links.Open(_StrLink);
}
