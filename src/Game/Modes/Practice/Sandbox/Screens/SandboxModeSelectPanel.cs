/*
 * Offers the two boards and the help. A tile's click goes through Choose, which lets a pending
 * forced update come first and otherwise hands the mode to the canvas. ShowHelp is static, so that
 * it can be opened without a click, as happens after a replayed tutorial.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The way into the sandbox: the small board, the big one, and how it works.</summary>
public sealed class SandboxModeSelectPanel : ModeScreen
{
    public SandboxModeSelectPanel() : base(MainMenuUIPanelState.SandboxModeSelectPanel, "_Sandbox")
    {
        // Puck6 means six of each colour and the queen, 2 × 6 + 1 = 13 pucks. Puck9 likewise gives
        // 19.
        var btn6Puck = new HeroTile("Btn6", "mode-sandbox", "_13 pucks", "_Your own small board", "_Play", Palette.TileTeal);
        var btn9Puck = new HeroTile("Btn9", "board-tilted", "_19 pucks", "_Your own big board", "_Play", Palette.TileBlue);
        btn9Puck.Play.Look = Palette.Secondary;
        const string helpText = "_The rules, and when your pucks come back";
        var btnHelp = new LinkCard("btnHelp", "puck-queen", "_How the sandbox works", helpText, Palette.Muted);
        PutTiles(btnHelp, btn6Puck, btn9Puck);
        btn6Puck.Clicked.Add(this, static () => Choose(SandboxMode.Puck6));
        btn9Puck.Clicked.Add(this, static () => Choose(SandboxMode.Puck9));
        btnHelp.Clicked.Add(this, ShowHelp);
    }

    public static void ShowHelp() => Canvas.AddAbove(new SandboxHelp(
        static show => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_SANDBOX_SELECTION, show), SBGameStateMain.IsTutorialDone));

    // Whoever has played the tutorial again comes back to the help, where he started it.
    protected override void OnShow()
    {
        base.OnShow();
        if (Hub.ReplayingSandboxFTUE) ShowHelp();
        // Cleared on every showing, so the help opens by itself just once for each replay.
        Hub.ReplayingSandboxFTUE = false;
    }

    static void Choose(SandboxMode mode)
    {
        if (SessionManager.Instance.IsForceUpdateAvailable())
        {
            PopupPriority.Offer(100, PriorityPanelState.PanelForceUpdate);
            return;
        }
        Canvas.OnClickSandboxMode(mode);
    }
}
