/*
 * Puts the queen chest and the link to the goals on one page, with EventShelf to arrange them.
 * Each showing refreshes the goals' badge and has the chest ask for its rules, which it does only
 * the first time.
 */
namespace Strivane.Game;

/// <summary>The tab of the running events: the queen chest, and the goals.</summary>
public sealed class PanelEvent : MenuPanel
{
    readonly QueenChest btnQueenChest;
    readonly LinkCard btnGoal;
    readonly Badge badgeGoal;

    public PanelEvent()
    {
        var page = Add(new Page(tabs: true));
        page.Put(new Header("_Events", back: false, purse: true));
        btnQueenChest = new QueenChest();
        btnGoal = new LinkCard("BtnGoal", "goal", "_Goals", "_Stars bring chests", Palette.Muted);
        page.Put(new EventShelf(btnQueenChest, btnGoal) { Place = Place.Fill(40, 172, 40, 0) }, Page.Cell(0, 1));
        badgeGoal = btnGoal.Add(Badge.News());
        btnGoal.Clicked.Add(this, OnClickGoal);
    }

    public void OnClickGoal()
    {
        if (!Needs.Server()) return;
        Hub.isGoalFromMenu = false; // still set if the last visit ended by a goal's button
        FlashTo(MainMenuUIPanelState.Goals);
    }

    public void ShowGoalNews() => badgeGoal.Active = GoalService.Instance.IsNotify;

    protected override void OnShow()
    {
        ShowGoalNews();
        btnQueenChest.Fetch();
        // The chest sets itself inactive when its countdown ends, and this undoes it for a new
        // visit. CheckAndSetEndTimer hides it again if the event is over.
        btnQueenChest.Active = true;
    }

    protected override void OnBackKey() => FlashTo(MainMenuUIPanelState.MainMenuScreen);

    [Preview("events")]
    static Node Preview() => MenuPreviews.Open(MainMenuUIPanelState.PanelEvent, before: static () =>
    {
        Profile.queenCount = 7;
        // Three and a half days are about 302,400 seconds; the whole division by 86,400 makes the
        // label say 3 days.
        Hub.dataManager.queenchestboxJson.d.endMilli = $"{GameUtility.ToEpochTime(GameUtility.UtcNow.AddDays(3.5))}";
    });
}
