/*
 * Switches between pages of rules, of which one is active at a time. Tabs, buttons and the back
 * key all end in Select, which sets the chosen game, the teams flag, the title and the visible
 * page together. Change selectedTab and isTeamUp only there, or they will no longer match what is
 * shown.
 */
namespace Strivane.Game;

/// <summary>The rules: a page for each game and for the sandbox, and behind the games' pages those of the teams.</summary>
public sealed class InfoScreen : MenuPanel
{
    readonly Header header;
    readonly SegmentedSwitch tabs;
    readonly RulesContentActivator[] pages, teamUpPages;
    SelectedTab selectedTab;
    bool isTeamUp;

    public InfoScreen()
    {
        var column = Add(new Page());
        header = column.Put(new Header("_How to play", purse: true));
        tabs = new("Games", "_Black and white", "_Free style", "_Sandbox") { Place = Place.Box(40, 172, 1000, 88) };
        column.Put(tabs, Page.Cell(0, 2).AtTop(Page.Head, 88));
        pages = Pages(column, 268, "ScrollViewBW", "ScrollViewFreeStyle", "ScrollViewSandbox");
        teamUpPages = Pages(column, 152, "TeamUpInfoB&W", "TeamUpInfoFreestyle");
        tabs.Chosen.Add(this, tab => Select((SelectedTab)tab));
    }

    /// <summary>
    /// The values serve as indexes, so their order must match the tabs and both arrays of pages:
    /// Freestyle is 1, the second of each.
    /// </summary>
    enum SelectedTab { BW, Freestyle, Sandbox }

    public void OnBlackAndWhiteClicked() => Select(SelectedTab.BW);
    public void OnFreestyleClicked() => Select(SelectedTab.Freestyle);
    public void OnSandboxClicked() => Select(SelectedTab.Sandbox);

    /// <summary>Shows the teams' page of the chosen game, or the tabs again. The sandbox has none.</summary>
    public void OnClickMoreInfo(bool argIsTeamUp)
    {
        // The sandbox falls through both tests, so its page stays as it is.
        if (selectedTab == SelectedTab.BW) ShowTeamUpBAndWInfoPanel(argIsTeamUp);
        else if (selectedTab == SelectedTab.Freestyle) ShowTeamUpFreestyleInfoPanel(argIsTeamUp);
    }

    public void ShowTeamUpBAndWInfoPanel(bool argIsTeamUp) => Select(SelectedTab.BW, argIsTeamUp);
    public void ShowTeamUpFreestyleInfoPanel(bool argIsTeamUp) => Select(SelectedTab.Freestyle, argIsTeamUp);

    protected override void OnBackKey() => OnBackClicked();

    public void OnBackClicked()
    {
        // From a teams' page, back leads to the same game's ordinary page; only from there does
        // the base class get the key.
        if (isTeamUp) OnClickMoreInfo(false);
        else base.OnBackKey();
    }

    protected override void OnShow()
    {
        // Keeps the game chosen last, but returns from its teams' page, since inTeams defaults to
        // false.
        Select(selectedTab);
        foreach (var page in pages.Concat(teamUpPages)) page.EntryCallback();
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY);
    }

    void Select(SelectedTab tab, bool inTeams = false)
    {
        selectedTab = tab;
        isTeamUp = inTeams;
        tabs.Active = !inTeams;
        header.Title = inTeams ? "_In teams" : "_How to play";
        tabs.Show((int)tab);
        // teamUpPages has no entry for Sandbox, so Select with inTeams would throw for it.
        var shown = (inTeams ? teamUpPages : pages)[(int)tab];
        foreach (var page in pages.Concat(teamUpPages)) page.Active = page == shown;
    }

    RulesContentActivator[] Pages(Page column, float top, params string[] names)
    {
        var place = Place.Fill(0, top, 0, 24);
        var wide = Place.Fill(0, top - 16, 0, 0);
        RulesContentActivator[] made = [.. names.Select(name => column.Put(new RulesContentActivator(name) { Place = place }, wide))];
        foreach (var page in made) page.MoreDetails.Add(this, () => OnClickMoreInfo(true));
        return made;
    }
}
