/*
 * Shows one of three states of the ladder passed to Show: locked by a full purse, waiting for new
 * videos, or on offer. The constructor only lays out the labels; Show sets all that varies and
 * must be called again when the ladder changes, as nothing here follows it.
 */
namespace Strivane.Game;

/// <summary>The head of a ladder: what a video brings, when the next ones come, or why there are none.</summary>
sealed class VideoStage : Node
{
    readonly Image prize;
    readonly Label title, line, waitLine, txtTimer;

    public VideoStage() : base("VideoStage")
    {
        var stage = Add(RewardLook.Stage(Place.Fill())).Add(new Enlarged(760, 420)).Middle;
        stage.Add(new Image("Screen") { Picture = "goal-watch-video", Place = Place.Top(-110, -140, 230, 230) });
        prize = stage.Lit(null, 230, 146, x: 110);
        title = stage.Line("Title", "", Letter.ItemTitle, Palette.Ivory, 304);
        line = stage.Line("Line", "", Letter.Value, Palette.OnFestive, 366);
        waitLine = stage.Line("Waits", "_New videos in", Letter.Value, Palette.OnFestive, 284);
        txtTimer = stage.Line("txtTimer", "", Letter.Amount, Palette.Ivory, 350);
    }

    public void Show(VideoLadder ladder, bool isTimeUnknown)
    {
        // A lock goes before a wait: a locked ladder with time left explains the full purse and
        // shows no clock. The two pairs of labels overlap, so only one pair may be active.
        var waits = !ladder.IsLocked && ladder.Table.timer > 0;
        title.Active = !waits;
        line.Active = !waits;
        waitLine.Active = waits;
        txtTimer.Active = waits;
        prize.Picture = ladder.IsCash ? "cash-3" : "coins-3";
        txtTimer.Text = isTimeUnknown ? "--:--:--" : RewardLook.Clock(ladder.Table.timer);
        if (ladder.IsLocked)
        {
            // The lock begins at the limit itself: with a limit of 5000 a purse of 5000 can be
            // locked, hence "below" in the text.
            var limit = Constant.ViewFormatPrize(ladder.Rule.minimum_wallet_balance);
            title.Text = "_Your purse is full";
            line.Text = Phrase.Of("_These gifts are for purses below {0}.", limit);
            return;
        }
        title.Text = ladder.IsCash ? "_Watch a video, get cash" : "_Watch a video, get coins";
        line.Text = "_One after the other, from the top.";
    }
}
