/*
 * Shows a spinner until the first call of Show, which swaps it for the content and fills that from
 * a milestone. Each later call refreshes the same nodes. The stars still needed decide between two
 * faces: a progress bar with a line of text, or the collect button. The press is only passed on
 * through Collect, so the owner listens there and sets IsWaiting while the request runs.
 */
namespace Strivane.Game.GOALS;

/// <summary>The stars gathered for the next chest, and the button that opens it once they are enough.</summary>
sealed class MileStoneUI : Surface
{
    readonly Node content = new("Content") { Active = false, Place = Place.Fill().Amid(0, 248) };
    readonly Spinner loadingScreen = new("Loading") { Scale = 0.6f };
    readonly Image starImageMileStone = new("Star") { Picture = "star-full", Place = Place.Box(38, 30, 108, 108) }, chestImage;
    readonly Label stars = new("Stars")
    {
        Style = Letter.ScreenTitle.At(62),
        Color = Palette.Ivory,
        SnugTo = 160,
        Place = Place.At(0, 0, 0, 76),
    };
    readonly Label progressTxt = new("Needed")
    {
        Style = Letter.Row,
        Color = Palette.OnFestive,
        SnugTo = 380,
        Place = Place.At(0, 0, 0, 58),
    };
    readonly Label missing = new("Missing") { Style = Letter.SmallBody, Color = Palette.OnFestive, Place = Place.Box(170, 108, 550, 40) };
    readonly ProgressBar progressImage = new() { Place = Place.Box(40, 176, 664, 32) };
    /// <summary>
    /// The button spans 146 to 230 from the top and so covers the bar at 176 to 208; Show must
    /// never leave both active.
    /// </summary>
    readonly PushButton collect = new PrimaryButton("BtnCollectChest", "_Collect") { Place = Place.Box(40, 146, 664, 84), TextSize = 38 };

    public MileStoneUI() : base("Milestone", Palette.Festive)
    {
        Radius = 44;
        EdgeLight = Palette.BrassEdge;
        Add(loadingScreen);
        chestImage = Add(content).Lit(null, 220, 124, x: 352);
        var count = new Row("Count") { IsSentence = true, Gap = 12, Across = 1, Place = Place.Box(168, 34, 0, 76).Around(0, 0.5f) };
        count.Add(stars);
        count.Add(progressTxt);
        foreach (var part in (Node[])[starImageMileStone, count, missing, progressImage, collect]) content.Add(part);
        collect.Add(new Shine());
    }

    public Signal Collect => collect.Clicked;
    public Node StarPosition => starImageMileStone;

    /// <summary>The server is asked for the chest.</summary>
    public bool IsWaiting { set => collect.Interactable = !value; }

    public void Show(Milestone milestone)
    {
        var left = milestone.star - milestone.starAchieved;
        var chest = UIGachaChestType.TitleOf($"{milestone.chestType}");
        // Compares with the text of the previous call, so it must run before content and stars are
        // set below. The first call doesn't animate, nor does one with an unchanged count.
        if (content.Active && stars.Text != $"{milestone.starAchieved}") starImageMileStone.ScaleTo(1.4f, 1, 0.35f, Ease.OutBack);
        loadingScreen.Active = false;
        content.Active = true;
        chestImage.Picture = UIGachaChestType.PictureOf(milestone.chestType);
        stars.Text = $"{milestone.starAchieved}";
        progressTxt.Text = Phrase.Of("_/ {0} stars", milestone.star);
        // With 7 of 10 stars, left is 3 and the bar shows; with 10 or more, left is 0 or less and
        // the button shows.
        collect.Active = left <= 0;
        missing.Active = left > 0;
        progressImage.Active = left > 0;
        missing.Text = Phrase.Of("_{0} more for the {1}", left, chest);
        // The cast comes before the division, so 7 of 10 fills 0.7. A milestone of 0 stars with 0
        // achieved takes the other branch and is never divided.
        progressImage.FillTo(left > 0 ? (float)milestone.starAchieved / milestone.star : 0);
    }
}
