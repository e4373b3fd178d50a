/*
 * Explains the two kinds of game in a popup, with texts that depend on whether online play, a VIP
 * game or a team game is on. OnShow sets which tabs can be used and picks one; Explain then moves
 * the switch and looks up the text. Each way of closing runs through OnClickClose, which tells
 * closeCallBack.
 */
namespace Strivane.Game;

/// <summary>Explains the two kinds of game.</summary>
public sealed class PanelTypeInfo : Node
{
    const float OpeningTime = 0.3f;

    /// <summary>Done after it has closed.</summary>
    public Action? closeCallBack;

    readonly Node window;
    readonly SegmentedSwitch tabs;
    readonly Label text;
    Dictionary<string, string>? texts;

    public PanelTypeInfo() : base("PanelTypeInfo")
    {
        Active = false;
        Add(new Dim()).Clicked.Add(this, OnClickClose);
        window = Add(new Node("Window"));
        var popup = window.Add(new Popup("BG", "_Two games"));
        popup.Body.Add(tabs = new SegmentedSwitch("Tabs", "_Black and white", "_Free style") { Place = Place.TopWide(0, 88) });
        popup.Body.Add(text = new Label("Text")
        {
            Style = Letter.Body.Centered.Wrapped,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 200, 16),
        });
        var btnClose = new PrimaryButton("BtnOK", "_OK");
        popup.Body.Add(new ButtonRow(btnClose));
        btnClose.Clicked.Add(this, OnClickClose);
        popup.Close!.Clicked.Add(this, OnClickClose);
        tabs.Chosen.Add(this, Explain);
    }

    /// <summary>It lies above the lobbies, and so tells of online play.</summary>
    static bool IsOnline => IntroSceneCanvas.GetInstance()?.dictUIPanels.GetValueOrDefault(MainMenuUIPanelState.NewLobby)?.Active == true;

    public void OnClickBW() => Explain(0);

    public void OnClickFS() => Explain(1);

    public void OnClickClose()
    {
        Active = false;
        // Runs last, so that the callback finds the panel already closed.
        closeCallBack?.Invoke();
    }

    protected override void OnShow()
    {
        // ompGameType counts only in online play; offline, both tabs stay open to choice.
        var isVip = IsOnline && GameManager.Instance.ompGameType.IsVip;
        tabs.Offer(1, !isVip);
        tabs[0].Interactable = !isVip;
        // A VIP game has only black and white to explain, whatever gameType says.
        if (isVip || GameManager.Instance.gameType == GameType.blackAndWhite) OnClickBW();
        else OnClickFS();
        window.PopIn(OpeningTime);
    }

    static string TextOfFreeStyle()
    {
        if (!IsOnline) return "TextFSOffline";
        return GameManager.Instance.ompGameType.IsTeamUp ? "TextFSOnlineTeamUp" : "TextFSOnline";
    }

    void Explain(int tab)
    {
        // Needed for calls from OnShow and the OnClick methods, where no tab was tapped.
        tabs.Show(tab);
        texts ??= ModeTexts.Read().PanelTypeInfo;
        text.Text = texts.GetValueOrDefault(tab == 0 ? "TextBW" : TextOfFreeStyle(), "");
    }
}
