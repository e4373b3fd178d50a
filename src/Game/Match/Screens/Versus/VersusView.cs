namespace Strivane.Game;

/// <summary>
/// Who meets whom, and for what: the whole screen of a search, of the first match and of a rematch. While the other seat is free it
/// shows <see cref="Waiting"/>; once it is taken, the seal and the chest that both pay into.
/// </summary>
public sealed class VersusView : Node
{
    public readonly VersusCard Own, Rival;

    /// <summary>For the owner's clock or room code: 1080 by 620, below the cards.</summary>
    public readonly Node Waiting;

    /// <summary>For the owner's buttons: 1080 by 280, at the bottom.</summary>
    public readonly Node Foot;

    readonly Label title, subtitle, note;
    readonly VsSeal seal;
    readonly Node treasure;
    readonly Pot pot;
    readonly Figure prize, promise;

    public VersusView() : base("Versus")
    {
        var column = Add(new Spread());
        var head = column.Put(new Node("Head") { Place = Place.Box(0, 0, 1080, 240) });
        head.Add(title = new Label("Title")
        {
            Style = Letter.PopupTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-131, 72, 140),
        });
        head.Add(subtitle = new Label("Subtitle")
        {
            Style = Letter.Body.Centered.At(32),
            Color = Palette.Muted,
            Place = Place.TopWide(-193, 44, 40),
        });

        var table = column.Put(new Node("Table") { Place = Place.Box(0, 264, 1080, 1376) });
        table.Add(treasure = new Node("Treasure"));
        treasure.Add(new Box("Light") { Fill = Palette.LampGlow, Place = Place.Top(0, -1018, 1100, 1000) });
        treasure.Add(new Beams { Place = Place.Top(0, -1018, 2000, 2000) });
        treasure.Add(pot = new Pot { Place = Place.Top(0, -1018, 420, 420) });
        treasure.Add(prize = new Figure("Prize", Letter.Score.At(112)) { Place = Place.Top(0, -1328, 0, 136) });
        treasure.Add(note = new Label("Note")
        {
            Verbatim = true,
            Style = Letter.Rank.Centered,
            Color = Palette.Mint,
            Place = Place.TopWide(-1440, 52, 40),
        });
        table.Add(Waiting = new Node("Waiting") { Place = Place.Box(0, 560, 1080, 620) });
        Waiting.Add(promise = new Figure("Promise", Letter.AccountName, "_The winner takes", Palette.Ivory)
        {
            Place = Place.Top(0, -676, 0, 56),
        });
        var players = table.Add(new Node("PlayerInfo"));
        players.Add(Own = new VersusCard("Player1", isOwn: true) { Place = Place.Box(40, 0, 488, 560) });
        players.Add(Rival = new VersusCard("Player2", isOwn: false) { Place = Place.Box(552, 0, 488, 560) });
        table.Add(seal = new VsSeal(540, 578, 320));
        Foot = column.Put(new Node("Foot") { Place = Place.Box(0, 1640, 1080, 280) });
        treasure.Active = seal.Active = false;
    }

    public string Title { get => title.Text; set => title.Text = value; }
    public string Subtitle { get => subtitle.Text; set => subtitle.Text = value; }

    /// <summary>The chest has been paid into.</summary>
    public Signal Paid { get; } = new();

    /// <summary>Begins anew, with the own seat taken and the other free: looked for, or kept for a friend.</summary>
    public void Seat(Contender me, long entry, long winnings, bool isSearched = true)
    {
        Own.Show(me, pictureSize: 128);
        Rival.Wait(isSearched);
        Own.Entry = Rival.Entry = entry;
        prize.Text = promise.Text = Constant.ViewFormatPrize(winnings);
        treasure.Active = false;
        seal.Active = false;
        Waiting.Active = true;
        note.Text = "";
        ShowBox(full: false);
    }

    /// <summary>The other seat is taken; <paramref name="iBegin"/> is null where nobody knows yet.</summary>
    public void Meet(Contender rival, bool? iBegin = null, bool fresh = false)
    {
        Rival.Show(rival, fresh: fresh);
        if (rival.IsWhite is { } isWhite) Own.ShowColor(!isWhite);
        var words = LocalizationManager.Instance;
        if (iBegin == null) note.Text = "";
        else if (iBegin.Value) note.Text = words.GetTerm("_You begin");
        else note.Text = words.GetTerm("_{0} begins", GameUtility.FilterName(rival.Name));
        if (seal.Active) return;
        treasure.Active = true;
        seal.Active = true;
        Waiting.Active = false;
        treasure.Alpha = 0;
        seal.Alpha = 0;
        treasure.FadeTo(1, 0.4f);
        seal.FadeTo(1, 0.1f);
        seal.ScaleTo(1.8f, 1, 0.35f, Ease.OutBack);
    }

    /// <summary>Meets the opponent of a join table, with its entry and its colours.</summary>
    public void ShowJoined(JoinGame.Data table, bool fresh = false)
    {
        var me = GameProperties.StrOnlinePlayerId;
        var rival = table.players.FindLast(player => player.userId != me);
        if (rival == null) return;
        Own.Entry = Rival.Entry = table.lobbyChips;
        Meet(Contender.Of(rival, table.gameType), iBegin: table.cTurn == "" ? null : table.cTurn == me, fresh);
    }

    /// <summary>Both entries fly into the chest, which is full when the last coin has landed.</summary>
    public void PayIn()
    {
        var landed = GameManager.Instance.onCoinAnimationComplete;
        landed.Remove(OnLanded);
        landed.Add(this, OnLanded);
        CoinAnimator.Instance.StartCoinAnimation(Own.Purse, pot, Rival.Purse, pot, argIsCoin: true);
    }

    public void ShowBox(bool full) => pot.IsFull = full;

    protected override void OnHide() => App.Find<GameManager>()?.onCoinAnimationComplete.Remove(OnLanded);

    void OnLanded(CoinAnimationType _)
    {
        GameManager.Instance.onCoinAnimationComplete.Remove(OnLanded);
        ShowBox(full: true);
        Paid.Raise();
    }

    [Preview("versus", After = 2.5f)]
    static Node Met()
    {
        var root = new Node();
        var view = new VersusView { Title = "_Opponent found", Subtitle = "_Black and white" };
        root.Add(new Background());
        root.Add(view).Seat(new("Mira", "0", LoginType.GuestLogin, 1, 12), 500, 1000);
        view.Meet(new("Kabir", "1", LoginType.GuestLogin, 3, 14, IsWhite: false), iBegin: true);
        view.After(0.5f, view.PayIn);
        return root;
    }
}
