namespace Strivane.Game.Inbox;

/// <summary>The card of one piece of news: a large picture, its words if it has any, and what it pays.</summary>
public sealed class NewsPromotionCell : InboxCell
{
    public const float CardHeight = 756;
    const float PictureHeight = 540, Corner = 40;

    readonly Message message;
    readonly Label? amount;

    public NewsPromotionCell(Message message) : base(InboxTab.NEWS, Corner, Corner)
    {
        this.message = message;
        Place = Place.At(0, 0, PanelInbox.Inside, CardHeight);
        if (message.T != "") MakeRoomForWords();
        if (message.AMT > 0) amount = AddReward();
        InitCell(message, message.T, message.NTO);
        ShowReward();
    }

    public int sOrder => message.S;

    /// <summary>What its button says; null for the usual words.</summary>
    public string? Action => message switch
    {
        { AMT: > 0, IC: true } => "_Got it",
        { AMT: > 0 } => "_Claim",
        _ => message.BT == "" ? null : message.BT,
    };

    /// <summary>Claims what it pays, puts it away once that is done, or goes where it leads.</summary>
    public override void BtnGo()
    {
        if (message is { AMT: <= 0, CTA: InboxNavigation.NONE })
        {
            base.BtnGo();
            return;
        }
        BtnRead();
        if (message.AMT <= 0) InboxManager.Instance.GotoInboxNavigation(message.CTA);
        else if (!Needs.Internet()) return;
        else if (message.IC) InboxManager.Instance.SetAckStatus(id);
        else InboxManager.Instance.ClaimReward(id, amount!.CanvasMiddle);
    }

    public void ShowReward() => amount?.Text = message.IC ? "_Claimed" : $"+{Constant.ViewFormatPrize(message.AMT)}";

    protected override void OnRead()
    {
        var kind = message.AMT > 0 ? FirebaseManager.InboxNewsType.Reward : FirebaseManager.InboxNewsType.OtherGame;
        Reports.FireInboxNews(kind, Title, sent: true);
    }

    protected override void OnOpened() => Reports.FireInboxNews(FirebaseManager.InboxNewsType.OtherGame, Title, sent: false);

    // The picture's lower corners are cut off, so that it sits straight on the words.
    void MakeRoomForWords()
    {
        frame.Place = Place.Box(0, 0, PanelInbox.Inside, PictureHeight);
        frame.Clips = true;
        icon.Place = frame.Find("Well")!.Place = Place.Fill(bottom: -Corner);
        textTitle.Style = Letter.BannerTitle.At(44);
        textTitle.Place = Place.Box(36, 570, 752, 60);
        textDesc.Style = Letter.Body.At(32).Wrapped with { Vertical = VerticalAlign.Top };
        textDesc.Place = Place.Box(36, 638, 752, 96);
    }

    Label AddReward()
    {
        var plate = frame.Add(new Surface("Reward", Palette.Festive)
        {
            Radius = 44,
            EdgeLight = Palette.BrassEdge,
            Place = Place.Bottom(0, 92, 440, 128),
        });
        plate.Add(new Image("Currency") { Picture = message.TYP == "coins" ? "coins-3" : "cash-3", Place = Place.Left(96, 6, 150, 126) });
        return plate.Add(new Label("Amount")
        {
            Style = Letter.Amount.At(64).Centered,
            Color = Palette.Prize,
            Place = Place.Fill(176, 0, 28, 0),
        });
    }
}
