/*
 * Explains the event in a popup and tells how many queens are missing. OnShow writes that line
 * anew through SetData, from the same counts that QueenProgress draws, and the OK button leaves by
 * the click handler of the back key.
 */
namespace Strivane.Game;

/// <summary>Explains the queen chest, and how many queens it still takes.</summary>
public sealed class QueenChestInfo : MenuPanel
{
    readonly Popup popup;
    readonly Label missing;

    public QueenChestInfo()
    {
        Add(popup = new Popup("GameType", "_Queen chest", close: false) { Y = 40 });
        popup.Body.Add(RewardLook.Stage(Place.TopWide(0, 380))).Lit("chest-queen", 330, 190);
        popup.Body.Add(new QueenProgress { Place = Place.TopWide(0, 84) });
        // Say returns a node with its labels as children. The first is kept, still empty, for
        // SetData to fill; the second never changes.
        missing = (Label)popup.Say("", "_Every queen that you pocket online counts.").Children[0];
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        popup.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
    }

    /// <summary>
    /// With 10 needed and 7 pocketed, 3 are missing and the last case applies. Going past the goal
    /// counts as full too: 12 of 10 gives -2.
    /// </summary>
    public void SetData() => missing.Text = (QueenProgress.Needed - QueenProgress.Queens) switch
    {
        < 1 => "_It is full. It opens on the main screen.",
        1 => "_One more queen and it is yours.",
        var more => Phrase.Of("_{0} more queens and it is yours.", more),
    };

    protected override void OnBackKey() => FadeTo(MainMenuUIPanelState.PanelEvent);

    protected override void OnShow()
    {
        popup.ScaleTo(0.7f, 1, 0.3f, Ease.OutBack);
        SetData();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_QUEEN_CHEST, true);
    }

    protected override void OnHide() => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_QUEEN_CHEST, false);

    [Preview("queen-chest-info")]
    static Node Preview() => MenuPreviews.Open(MainMenuUIPanelState.QueenChestInfo, before: static () => Profile.queenCount = 7);
}
