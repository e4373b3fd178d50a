using Material.Icons;

namespace Strivane.Game;

/// <summary>The panel of every search: it says what is looked for, and shows the view for two seats or for four.</summary>
public sealed class SerchingPlayer : Node
{
    /// <summary>Polls that have no answer yet; also 2 when the request for a seat couldn't leave.</summary>
    public int waitForResponseCnt;

    public readonly SearchingPlayerGlobal searchingPlayerGlobal;

    readonly Row line;
    readonly Icon mode;
    readonly Label txtTitleGame, mTxtGameType;
    SearchingPlayerTeamup? teams;

    public SerchingPlayer()
    {
        Add(searchingPlayerGlobal = new SearchingPlayerGlobal(this) { Active = false });
        line = Insert(0, new Row("RealTimeMultiplayer") { Gap = 16 });
        line.Add(mode = new Icon("ImgMode") { Color = Palette.TealLine, Place = Place.At(0, 0, 36, 36) });
        line.Add(txtTitleGame = Words("TextTitleGame", Letter.Tab with { Spacing = 1 }));
        line.Add(new Box("Dot") { Fill = Palette.Hint, Radius = 4, Place = Place.At(0, 0, 8, 8) });
        line.Add(mTxtGameType = Words("TextGameMode", Letter.Value));
    }

    public static SerchingPlayer? Instance =>
        IntroSceneCanvas.GetInstance()?.GetPanel(MainMenuUIPanelState.SearchingPlayerPannel) as SerchingPlayer;

    public SearchingPlayerTeamup searchingPlayerTeamup => teams ??= Add(new SearchingPlayerTeamup(this) { Active = false });

    public void SelectedGameDisplay()
    {
        var hub = GameManager.Instance;
        var kind = hub.ompGameType;
        mTxtGameType.Text = hub.gameType == GameType.blackAndWhite ? "Black & White" : "Free Style";
        if (kind.IsVip) SetTitle("VIP LOUNGE", MaterialIconKind.Crown);
        else if (kind.IsTeamUp) SetTitle("TEAM UP", MaterialIconKind.AccountGroup);
        else if (kind.IsPublic) SetTitle("ONLINE MULTI PLAYER", MaterialIconKind.Earth);
        else SetTitle("PLAY WITH FRIENDS", MaterialIconKind.AccountMultiple);
        line.Place = kind.IsTeamUp ? Place.Top(280, -86, 0, 44) : Place.Top(0, -198, 0, 44);
        searchingPlayerGlobal.Active = !kind.IsTeamUp;
        if (kind.IsTeamUp) searchingPlayerTeamup.Active = true;
    }

    protected override void OnShow() => SelectedGameDisplay();

    // Else the last view would open with the panel, before the right one is chosen.
    protected override void OnHide()
    {
        searchingPlayerGlobal.Active = false;
        teams?.Active = false;
    }

    void SetTitle(string title, Sign sign)
    {
        txtTitleGame.Text = title;
        mode.Sign = sign;
    }

    static Label Words(string name, TextStyle style) =>
        new(name) { Style = style, Color = Palette.Muted, SnugTo = 480, Place = Place.At(0, 0, 0, 44) };
}
