/*
 * Builds the card once and fits it to the player and to its own height. Show picks the reward from
 * the settings and hides title and reward for those who are signed in. The size of the picture
 * depends on whether the title is shown and on the height, so FitPicture runs after each Show and
 * each resize. What the button does is left to the owner, who reaches it through BtnFbLogIn.
 */
namespace Strivane.Game;

/// <summary>The card that offers to sign in with Facebook, and says what that brings.</summary>
public sealed class LoginOffer : Surface
{
    const float HighFrom = 700;

    readonly Box glow;
    readonly Label txtTitle;
    readonly Row fbRewardPanel;
    readonly Image imgCoinIcon, imgStar, picture;
    readonly Label txtCoinValue;

    public LoginOffer(string name) : base(name, Palette.Festive)
    {
        Radius = 44;
        EdgeLight = Palette.BrassEdge;
        Add(glow = new Box("Glow") { Fill = Palette.LampGlow });
        var lines = Add(new Column("Lines") { Gap = 20, Fits = false, Place = Place.Fill(48, 24, 48, 190) });
        lines.Add(picture = new Image("Picture") { Picture = "empty-friends", Place = Place.At(0, 0, 200, 200) });
        txtTitle = new Label("TxtTitle", "_Play with your Facebook friends") { Style = Letter.AccountName.Centered, Color = Palette.Ivory };
        txtTitle.Place = Place.TopWide(0, 52);
        lines.Add(txtTitle);
        lines.Add(fbRewardPanel = new Row("FbRewardPanel") { Gap = 12, Place = Place.At(0, 0, 0, 52) });
        fbRewardPanel.Add(txtCoinValue = new Label("TxtCoinValue") { Style = Letter.Rank, Color = Palette.Coins, SnugTo = 600 });
        txtCoinValue.Place = Place.At(0, 0, 0, 52);
        fbRewardPanel.Add(imgCoinIcon = new Image("ImgCoinIcon") { Place = Place.At(0, 0, 52, 52) });
        imgCoinIcon.Add(imgStar = new Image("ImgStar") { Picture = "sparkle", Place = Place.TopRight(-4, -4, 30, 30) });
        Add(BtnFbLogIn = new SecondaryButton("BtnFbLogIn") { TextSize = 42, Place = Place.BottomWide(112, 128, 48) });
    }

    public PushButton BtnFbLogIn { get; }

    /// <summary>Who is signed in already is only offered the friends.</summary>
    public void Show(bool isSignedIn)
    {
        var settings = GameManager.Instance.dataManager.appJSONData.settings;
        // Cash goes before coins: with 5 cash and 500 coins the card offers 5 cash, and only with
        // no cash does it offer the 500 coins.
        var isCoins = settings.loginRewardCash < 1;
        var reward = isCoins ? settings.loginRewardCoin : settings.loginRewardCash;
        txtCoinValue.Text = Phrase.Of("_GET {0}", reward);
        imgCoinIcon.Picture = isCoins ? "coin" : "cash";
        imgStar.Active = isCoins;
        txtTitle.Active = !isSignedIn;
        fbRewardPanel.Active = !isSignedIn;
        // It must follow the lines above, because it reads whether the title is active.
        FitPicture();
        BtnFbLogIn.Text = isSignedIn ? "_ACCESS FRIENDS" : "_LOGIN WITH FACEBOOK";
    }

    protected override void OnResize() => FitPicture();

    // A high card has room for a larger one.
    void FitPicture()
    {
        var isHigh = Height > HighFrom;
        // With the title, a height of 700 gives 200, one of 720 gives 200 + 120 = 320, and from
        // 760 on it stays at 360. Without the title each is 100 more.
        var size = (txtTitle.Active ? 200 : 300) + (isHigh ? Math.Min(160, Height - 600) : 0);
        picture.Width = size;
        picture.Height = size;
        glow.Place = isHigh ? Place.At(0, 150, 900, 480) : Place.Top(0, -150, 560, 300);
    }
}
