/*
 * Draws the share of pocketed queens as a bar with the count beside it. Both numbers are read from
 * the data manager at each use, so SetFillArea must be called after they change.
 */
namespace Strivane.Game;

/// <summary>How full the queen chest is: a queen, the bar and the count.</summary>
sealed class QueenProgress : Node
{
    readonly ProgressBar fill;
    readonly Label count;

    public QueenProgress() : base("Filler")
    {
        Add(new Image("Queen") { Picture = "puck-queen", Place = Place.Left(40, 0, 80, 80) });
        Add(fill = new ProgressBar("ImgFiller") { Place = Place.Fill(104, 28, 170, 28) });
        Add(count = new Label("TxtQueenCount")
        {
            Style = Letter.BannerTitle.Right,
            Color = Palette.Ivory,
            Place = Place.Right(-80, 0, 160, 60),
        });
    }

    public static int Queens => GameManager.Instance.dataManager.PlayerProfileData.queenCount;
    public static int Needed => GameManager.Instance.dataManager.queenchestboxJson.d.maxQueenCount;

    public void SetFillArea()
    {
        // The cast keeps the fraction: 7 of 10 gives 0.7, where whole numbers would give 0. Needed
        // is 0 until the rules are known, and the bar is then empty.
        fill.FillTo(Needed > 0 ? (float)Queens / Needed : 0);
        count.Text = $"{Queens}{Phrase.Of("/")}{Needed}";
    }

    protected override void OnShow()
    {
        // Emptied first, so that the bar fills from the start at each showing.
        fill.Share = 0;
        SetFillArea();
    }
}
