/*
 * Tells the player which level opens a locked mode and whether one more win could be enough. The
 * mode comes from GameManager's lobbyTap, which must be set before the panel is shown, because
 * OnShow reads it together with the profile and the settings and writes the texts anew.
 */
namespace Strivane.Game;

/// <summary>Says which level unlocks the mode that was tapped.</summary>
public sealed class PanelModeLock : PriorityPanel
{
    readonly Popup popup;
    readonly Label textMsg;

    public PanelModeLock()
    {
        Add(popup = new Popup("BG", "_Still locked"));
        var well = popup.Body.Add(new Well { Place = Place.TopWide(0, 300) });
        well.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.At(0, 0, 520, 300) });
        well.Add(new Image("Picture") { Picture = "lock", Place = Place.At(0, 0, 200, 200) });
        popup.Body.Add(textMsg = new Label("TxtMsg") { Style = Letter.Title.Centered.Wrapped, Color = Palette.Ivory });
        textMsg.Place = Place.TopWide(0, 150);
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        popup.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickOk);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow() => SetUI();

    void OnClickOk() => OnClickBack();

    /// <summary>
    /// Example: at level 3 with 80 points, 25 for a win and 100 required, a mode for level 4 says
    /// \"1 GAME\". With 110 required, or for a mode of level 5, it says \"GAMES\".
    /// </summary>
    void SetUI()
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        var settings = GameManager.Instance.dataManager.appJSONData.settings;
        var (title, level, games) = GameManager.Instance.lobbyTap switch
        {
            LobbyTap.TwoVTwo => ("_2 vs 2", settings.teamUpUnlockedLevel, "1 GAME"),
            LobbyTap.VIP => ("_VIP lounge", settings.vipUnlockedLevel, "1 GAME"),
            LobbyTap.SANDBOX => ("_Sandbox", settings.sandboxUnlockedLevel, "GAME"),
            _ => default,
        };
        // OneVOne and None have no entry above and yield a null title; the panel then keeps the
        // texts it had.
        if (title == null) return;
        // One win brings the player up one level at most, and only if its points are enough.
        if (level > profile.level + 1 || profile.xp + settings.xpForWin < profile.xpReq) games = "GAMES";
        popup.Title = title;
        textMsg.Text = Phrase.Of("TO UNLOCK THIS MODE\nREACH LEVEL {0} BY WINNING\n{1} IN 1 VS 1 MODE", level, Phrase.Say(games));
    }

    [Preview("mode-lock")]
    static Node Lounge()
    {
        GameManager.Instance.lobbyTap = LobbyTap.VIP;
        return Opened(new PanelModeLock());
    }
}
