using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>Sets up a match for two at this device: their names, and the game.</summary>
public sealed class EnterNamePannel : MenuPanel
{
    readonly NameSeat[] seats;
    readonly SegmentedSwitch games;
    double refusedAt = -1;

    public EnterNamePannel()
    {
        var column = Add(new Spread(tabs: true) { Widest = 2000 });
        column.Put(new Header("_Two players", purse: true));
        var board = new BoardView(Engine.Load(new MatchSettings { scene = SceneState.LMP })) { TakesTouches = false };
        board.Place = Place.Box(82, 336, 916, 916);
        column.Put(board, Page.Half(right: false), grows: true);
        seats =
        [
            new("Player1Layout", "Player1", "puck-white", "_White, begins", "_Begins") { Place = Place.Box(40, 1220, 1000, 196) },
            new("Player2Layout", "Player2", "puck-black", "_Black", "_Plays second") { Place = Place.Box(40, 172, 1000, 196) },
        ];
        column.Put(seats[0], Page.Cell(1, 2).Amid(-2, 196), grows: true, share: 0);
        column.Put(seats[1], Page.Cell(1, 2).Amid(202, 196), grows: true, share: 0);
        var choice = new Node("GameType") { Place = Place.Box(40, 1446, 1000, 88) };
        column.Put(choice, Page.Cell(1, 2).Amid(-164, 88), grows: true);
        choice.Add(games = new SegmentedSwitch("Games", "_Black and white", "_Free style") { Place = Place.Fill(0, 0, 108, 0) });
        var btnInfo = choice.Add(new IconButton("BtnInfo", MaterialIconKind.HelpCircleOutline) { Place = Place.Right(-44, 0, 88, 88) });
        var btnPlay = new PrimaryButton("btn_Play", "_Play") { Breathes = true, Sign = MaterialIconKind.Play, TextSize = 52 };
        btnPlay.Place = Place.Box(40, 1566, 1000, 128);
        column.Put(btnPlay, Page.Cell(1, 2).Amid(-312, 128), grows: true);
        column.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) }, 0);

        btnInfo.Clicked.Add(this, OnClickTypeInfo);
        btnPlay.Clicked.Add(this, OnClickOk);
        games.Chosen.Add(this, Choose);
        seats[0].Input.Field.Focused.Add(this, Player1NameEditComplete);
        seats[1].Input.Field.Focused.Add(this, Player2NameEditComplete);
    }

    /// <summary>Sets a name from elsewhere than its field. It is trimmed, and ignored without a message if it is too short.</summary>
    public void Player1NameChanged(string name)
    {
        GameProperties.LocalPlayer1Name = Trimmed(name) ?? GameProperties.LocalPlayer1Name;
        seats[0].Input.Text = GameProperties.LocalPlayer1Name;
    }

    public void Player2NameChanged(string name)
    {
        GameProperties.LocalPlayer2Name = Trimmed(name) ?? GameProperties.LocalPlayer2Name;
        seats[1].Input.Text = GameProperties.LocalPlayer2Name;
    }

    protected override void OnStart()
    {
        seats[0].Input.Text = GameProperties.LocalPlayer1Name;
        seats[1].Input.Text = GameProperties.LocalPlayer2Name;
    }

    protected override void OnShow()
    {
        var isFree = App.Settings.GetInt(Constant.prefasGameTypeLMP);
        games.Show(isFree);
        Choose(isFree);
        for (var seat = 0; seat < seats.Length; seat++) seats[seat].Picture = LocalPortraits.Of(seat);
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY);
    }

    /// <param name="game">0 black and white, 1 free style.</param>
    void Choose(int game)
    {
        Hub.gameType = game == 0 ? GameType.blackAndWhite : GameType.freeStyle;
        App.Settings.Set(Constant.prefasGameTypeLMP, game);
        foreach (var seat in seats) seat.IsColoured = game == 0;
    }

    void Player1NameEditComplete(bool begins)
    {
        if (!begins) GameProperties.LocalPlayer1Name = Judge(seats[0].Input, GameProperties.LocalPlayer1Name);
    }

    void Player2NameEditComplete(bool begins)
    {
        if (!begins) GameProperties.LocalPlayer2Name = Judge(seats[1].Input, GameProperties.LocalPlayer2Name);
    }

    /// <summary>The written name. If it can't be used, the former name comes back, and the player is told why.</summary>
    string Judge(InputField field, string former)
    {
        var isBlank = string.IsNullOrWhiteSpace(field.Text);
        if (!isBlank && field.Text.Length >= PlayerName.Shortest) return field.Text;
        refusedAt = App.Time;
        Hub.toastMsg.ShowToast(isBlank ? Constant.strSpaceChars : Constant.strMinChars);
        return field.Text = former;
    }

    static string? Trimmed(string name) => name.Trim().Length >= PlayerName.Shortest ? name.Trim() : null;

    void OnClickOk()
    {
        // This very tap has ended the writing, and the name was refused. The player first sees which name came back, and taps again.
        if (App.Input.Touches.Any(touch => touch.Began == refusedAt)) return;
        var isFree = Hub.gameType == GameType.freeStyle;
        Reports.FireModeEvent(isFree ? "P&P-Freestyle" : "P&P-Black&White");
        Canvas.OnClickPlay();
    }

    static void OnClickTypeInfo() => Canvas.panelTypeInfo.Active = true;

    protected override void OnBackKey() => Canvas.LeaveSetup(State);
}
