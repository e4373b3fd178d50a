namespace Strivane.Game;

/// <summary>
/// Who meets whom, and for what: the whole screen of a search, of the first match and of a rematch. While the other seat is free it
/// shows <see cref="Waiting"/>; once it is taken, the seal and the chest that both pay into.
/// </summary>
public sealed class VersusView : Node
{
    public readonly VersusCard Own, Rival;

    /// <summary>For the owner's clock or room code: 1080 by 620, below the cards or between them.</summary>
    public readonly Node Waiting;

    /// <summary>What the winner takes, and room for a line below it.</summary>
    public readonly Node Promise;

    /// <summary>The title, and the line below it.</summary>
    public readonly Node Head;

    /// <summary>For the owner's buttons: 1080 by 280, at the bottom.</summary>
    public readonly Node Foot;

    readonly Spread page;
    readonly Label title, subtitle, note;
    readonly VsSeal seal;
    readonly Node[] treasure;
    readonly Pot pot;
    readonly Figure prize, promise;

    public VersusView() : base("Versus")
    {
        Add(page = new Spread { Widest = 2054 });
        Head = page.Put(new Node("Head") { Place = Place.Box(0, 0, 1080, 240) }, Place.Top(0, -90, 1080, 240));
        Head.Add(title = new Label("Title")
        {
            Style = Letter.PopupTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-131, 72, 140),
        });
        Head.Add(subtitle = new Label("Subtitle")
        {
            Style = Letter.Body.Centered.At(32),
            Color = Palette.Muted,
            Place = Place.TopWide(-193, 44, 40),
        });

        var light = new Box("Light") { Fill = Palette.LampGlow, Place = Place.Top(0, -1282, 1100, 1000) };
        page.Put(light, Place.At(0, -50, 1100, 1000));
        var beams = page.Put(new Beams { Place = Place.Top(0, -1282, 2000, 2000) }, Place.At(0, -50, 2000, 2000), share: 0);
        pot = page.Put(new Pot { Place = Place.Top(0, -1282, 420, 420) }, Place.At(0, -50, 320, 320), share: 0);
        prize = page.Put(new Figure("Prize", Letter.Score.At(112)) { Place = Place.Top(0, -1592, 0, 136) },
            Place.At(0, -290, 0, 136), share: 0);
        note = page.Put(new Label("Note")
        {
            Verbatim = true,
            Style = Letter.Rank.Centered,
            Color = Palette.Mint,
            Place = Place.TopWide(-1704, 52, 40),
        }, Place.At(0, -390, 1000, 52), share: 0);
        treasure = [light, beams, pot, prize, note];

        Waiting = page.Put(new Node("Waiting") { Place = Place.Box(0, 824, 1080, 620) }, Place.At(0, 123, 1080, 620), share: 0);
        Promise = page.Put(new Node("Promise") { Place = Place.Box(0, 1472, 1080, 114) }, Place.At(0, -169, 1080, 114), share: 0);
        Promise.Add(promise = new Figure("Promise", Letter.AccountName, "_The winner takes", Palette.Ivory)
        {
            Place = Place.Top(0, -28, 0, 56),
        });
        Own = page.Put(new VersusCard("Player1", isOwn: true) { Place = Place.Box(40, 264, 488, 560) },
            Place.Left(321, 23, 561, 644), grows: true, share: 0);
        Rival = page.Put(new VersusCard("Player2", isOwn: false) { Place = Place.Box(552, 264, 488, 560) },
            Place.Right(-321, 23, 561, 644), grows: true, share: 0);
        seal = page.Put(new VsSeal(540, 842, 320), Place.At(0, 245, 270, 270), grows: true, share: 0);
        Foot = page.Put(new Node("Foot") { Place = Place.Box(0, 1640, 1080, 280) }, Place.Bottom(0, 150, 900, 280));
        ShowTreasure(false);
        seal.Active = false;
    }

    /// <summary>The players stand at the sides of a wide window, and all else between them.</summary>
    public bool IsWide => page.Fills;

    /// <summary>The window has taken another shape.</summary>
    public Signal Turned => page.Turned;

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
        ShowTreasure(false);
        seal.Active = false;
        note.Text = "";
        ShowBox(full: false);
    }

    /// <summary>The other seat is taken; <paramref name="iBegin"/> is null where nobody knows yet.</summary>
    public void Meet(Contender rival, bool? iBegin = null, bool fresh = false)
    {
        Rival.Show(rival, fresh: fresh);
        if (rival.IsWhite is { } isWhite) Own.ShowColor(!isWhite);
        if (iBegin == null) note.Text = "";
        else if (iBegin.Value) note.Text = Phrase.Of("_You begin");
        else note.Text = Phrase.Of("_{0} begins", GameUtility.FilterName(rival.Name));
        if (seal.Active) return;
        ShowTreasure(true);
        seal.Active = true;
        seal.Alpha = 0;
        foreach (var part in treasure)
        {
            part.Alpha = 0;
            part.FadeTo(1, 0.4f);
        }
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
        landed.AddWhileShown(this, OnLanded);
        CoinAnimator.Instance.StartCoinAnimation(Own.Purse, pot, Rival.Purse, pot, argIsCoin: true);
    }

    public void ShowBox(bool full) => pot.IsFull = full;

    void ShowTreasure(bool shown)
    {
        foreach (var part in treasure) part.Active = shown;
        Waiting.Active = !shown;
        Promise.Active = !shown;
    }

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
