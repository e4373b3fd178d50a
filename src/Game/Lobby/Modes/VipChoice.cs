/*
 * Shows the VIP lounge as a tile with two faces: the play button when it is open, or a well with
 * the reason when it is not. ShowOpen and Say switch both parts together, so one is visible while
 * the other is hidden. The caller decides which state applies; a new tile starts with its button.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The tile of the VIP lounge. While it can't be entered, a well says why in the place of its button.</summary>
public sealed class VipChoice : ModeChoice
{
    readonly Image picture;
    readonly Box shade;
    readonly Well textBg;
    readonly Icon icon;
    readonly Label first, second, only;

    /// <summary>
    /// Promise is read once, while the tile is built; a later change of HasVoices doesn't alter
    /// this subtitle.
    /// </summary>
    public VipChoice() : base("VipButton", "_VIP", Promise, Palette.Plum, Palette.BrassEdge, Palette.OnFestive)
    {
        Art.Add(picture = new Image("Picture") { Picture = "lobby-vip", Fit = Fit.Cover, Radius = 44 });
        Art.Add(shade = new Box("Shade") { Fill = Palette.IntoPlum });
        Add(textBg = new Well("TextBg", 0.88f) { Active = false, Radius = 36, Place = Place.BottomLeft(244, 104, 400, 120) });
        textBg.Add(icon = new Icon("Icon") { Color = Palette.Ivory, Place = Place.Left(54, 0, 52, 52) });
        // Shares its space with the two lines below, so either this label or that pair must be
        // empty.
        textBg.Add(only = new Label("TextState") { Style = Letter.CardTitle, Color = Palette.Ivory, Place = Place.Fill(98, 0, 16, 0) });
        textBg.Add(first = new Label("TextStarts") { Style = Letter.Caption, Color = Palette.Muted, Place = Place.Box(98, 16, 286, 40) });
        textBg.Add(second = new Label("TextTimer") { Style = Letter.BannerTitle.At(42), Color = Palette.Ivory });
        second.Place = Place.Box(98, 52, 286, 52);
    }

    /// <summary>What the lounge's tiles say of it.</summary>
    public static string Promise => GameManager.Instance.HasVoices ? "_With voice chat" : "_Black and white";

    public void ShowOpen()
    {
        textBg.Active = false;
        Play.Active = true;
    }

    public void ShowLocked(string condition) => Say(MaterialIconKind.Lock, condition);

    public void ShowClosed() => Say(MaterialIconKind.DoorClosed, "COMING SOON");

    public void ShowCountdown(string time) => Say(MaterialIconKind.ClockOutline, "", "Starts in ", time);

    protected override void OnResize()
    {
        // A flat tile keeps 300 free on the left for the words. The shade starts at 290, ten
        // before the picture, so it covers the picture's left edge.
        picture.Place = Place.Fill(IsHigh ? 0 : 300, 0, 0, 0);
        shade.Radius = IsHigh ? 44 : 0;
        shade.Place = IsHigh ? HeroTile.ShadeOf(Width) : Place.Fill(290, 0, 380, 0);
    }

    /// <summary>
    /// Writes all three texts every time, the unused ones as empty. Otherwise the lines of an
    /// earlier countdown would remain beneath a lock message.
    /// </summary>
    void Say(Sign sign, string state, string above = "", string below = "")
    {
        textBg.Active = true;
        Play.Active = false;
        icon.Sign = sign;
        only.Text = state;
        first.Text = above;
        second.Text = below;
    }
}
