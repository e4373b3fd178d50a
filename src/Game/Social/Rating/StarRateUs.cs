/*
 * Lets the player pick a number of stars and sends them on accordingly. A tap on a star goes
 * through OnClickStar to SetUI, which keeps ratingNumber, the pictures and the submit button in
 * agreement. OnClickSubmit then opens the store or a mail and closes by way of OnClickBack, which
 * also returns to the settings if the player came from there.
 */
namespace Strivane.Game;

/// <summary>Asks for one to five stars: four or five lead to the game's page in the store, fewer to a mail to us.</summary>
public sealed class StarRateUs : PriorityPanel
{
    /// <summary>
    /// Content is the highest rating that still leads to a mail: 3 goes there, 4 to the store.
    /// </summary>
    const int MostStars = 5, Content = 3;

    /// <summary>
    /// The pictures inside the star buttons, where the star for rating n has index n - 1.
    /// </summary>
    readonly Image[] mListOfStars;
    readonly PushButton btnSubmit;
    int ratingNumber;

    public StarRateUs()
    {
        var popup = Add(new Popup("BG", "_Rate Strivane"));
        popup.Say("_How do you like the game?");
        var stage = popup.Body.Add(new Surface("Stage", Palette.Festive) { Radius = 40, EdgeLight = Palette.BrassEdge });
        stage.Place = Place.TopWide(0, 240);
        var starGroup = stage.Add(new Row("StarGroup") { Gap = 14, Place = Place.At(0, 0, 0, 136) });
        mListOfStars = [.. Enumerable.Range(1, MostStars).Select(AddStar)];
        popup.Body.Add(new ButtonRow(btnSubmit = new PrimaryButton("BtnSubmit", "_Submit")));
        btnSubmit.Clicked.Add(this, OnClickSubmit);
        popup.Close!.Clicked.Add(this, OnClickBack);

        Image AddStar(int rating)
        {
            var star = starGroup.Add(new Button($"Star{rating}") { Place = Place.At(0, 0, 136, 136) });
            star.Clicked.Add(this, () => OnClickStar(rating));
            return star.Add(new Image("Picture"));
        }
    }

    static GameManager Hub => GameManager.Instance;

    public static void OnStoreLink() => App.Current.Links.Open(Constant.urlAndroidStoreStrivane);

    public static void OnSupport(int argStarCount) => SupportMail.OpenFromRating(argStarCount);

    public void OnClickStar(int rating)
    {
        SetUI(rating);
        // The chosen stars bounce one after another: for a rating of 4, indices 0 to 3 start after
        // 0, 0.04, 0.08 and 0.12.
        foreach (var (i, star) in mListOfStars[..rating].Index()) star.ScaleTo(1.25f, 1, 0.25f, Ease.OutBack, 0.04f * i);
    }

    public void OnClickSubmit()
    {
        // Without a connection the panel stays open with its stars, so the player can submit again
        // later.
        if (!Needs.Internet()) return;
        App.Settings.Set(Constant.prefasRatingShown, 1);
        if (ratingNumber > Content)
        {
            OnStoreLink();
            Hub.toastMsg.ShowToast(Constant.strRating);
        }
        else if (ratingNumber > 0) OnSupport(ratingNumber);
        OnClickBack();
    }

    protected internal override void OnClickBack()
    {
        Close();
        if (!Hub.isRateViaSetting) return;
        // Cleared before the settings open, so the return happens once per visit from there.
        Hub.isRateViaSetting = false;
        IntroSceneCanvas.GetInstance()?.OnClickSettings();
    }

    protected override void OnShow()
    {
        AdController.instance.HideBanner(AdType.RECTANGLE);
        SetUI(0);
        var menu = ItroGameController.GetInstance();
        // If isRateClicked isn't set, or there is no menu, showing the panel already counts as
        // having asked. If it is set, the mark waits for a submit. The flag is used up below.
        if (menu?.isRateClicked != true) App.Settings.Set(Constant.prefasRatingShown, 1);
        menu?.isRateClicked = false;
    }

    void SetUI(int rating)
    {
        ratingNumber = rating;
        btnSubmit.Interactable = rating > 0;
        // A rating of 2 fills the stars at 0 and 1; a rating of 0 empties all five and disables
        // the button.
        foreach (var (i, star) in mListOfStars.Index()) star.Picture = i < rating ? "star-full" : "star-empty";
    }

    [Preview("rating")]
    static Node Preview()
    {
        var popup = new StarRateUs();
        // Waits a moment because OnShow sets the rating to 0 and would wipe out stars chosen
        // earlier.
        popup.After(0.1f, () => popup.OnClickStar(4));
        return Opened(popup);
    }
}
