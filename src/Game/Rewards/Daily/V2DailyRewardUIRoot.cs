/*
 * Draws a single day's card, which is reused each time the panel is shown. Show gathers the day's
 * coins, cash and gift, rebuilds the parts from them and resets the look for past, today or to
 * come. While the card is today's, OnFrame makes it pulse for a limited time. Collect ends the
 * pulse and ticks the card off.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>One day of the week's page: what it gives, and whether it is past, today or to come.</summary>
sealed class V2DailyRewardUIRoot : Node
{
    const float heartbeatScale = 0.95f, heartbeatTime = 1;

    /// <summary>Seconds after which today's card rests, so that a popup which is left open isn't drawn again and again.</summary>
    const float BeatsFor = 8 * heartbeatTime;

    readonly CardFace face;
    readonly Label txtDay;
    readonly Node layout;
    readonly Disc tick;
    readonly bool isLast;
    bool isToday;
    float heartbeatElapseTime;

    public V2DailyRewardUIRoot(string name, bool isLast) : base(name)
    {
        this.isLast = isLast;
        Add(face = new CardFace { Radius = 32 });
        txtDay = this.Line("TextDay", "", Letter.SmallTitle, Palette.Muted, 38);
        Add(layout = new Node("Layout"));
        Add(tick = new Disc("Deactive", MaterialIconKind.Check, 64, 44));
    }

    public bool HasGift { get; private set; }

    /// <param name="isRepeat">The day was reached before: it has the later cash, and no gift.</param>
    /// <param name="when">Below 0 it is past, 0 is today.</param>
    public void Show(V2_DailyRewardJsonItem item, int day, bool isRepeat, int when)
    {
        var data = GameManager.Instance.dataManager;
        List<(string Name, Picture Picture, string Text)> parts = [];
        if (item.coins > 0) parts.Add(("CoinElement", RewardLook.Heap(item.coins, isCash: false), Constant.ViewFormatPrize(item.coins)));
        var cash = item.CashOf(isRepeat);
        if (cash > 0) parts.Add(("CashElement", RewardLook.Heap(cash, isCash: true), Constant.ViewFormatPrize(cash)));
        // Decided before ShowFace runs, which uses it to pick the festive colours.
        HasGift = !isRepeat && (item.frame.id >= 0 || item.puck.id >= 0);
        // The frame wins if an entry has both a frame and a puck, so a card shows one gift at
        // most.
        if (HasGift && item.frame.id >= 0) parts.Add(("GiftElement", data.GetSpriteFrame(item.frame.id), "Frame"));
        else if (HasGift) parts.Add(("GiftElement", data.GetSpritePuck(item.puck.id), "Puck"));

        layout.DestroyChildren();
        // The parts share the width left by a margin of 8 on each side: two parts on a card of 191
        // get 87.5 each. The lower bound of 1 avoids dividing by zero on a day that gives nothing.
        var step = (Width - 16) / Math.Max(1, parts.Count);
        foreach (var (i, part) in parts.Index())
        {
            var place = Place.Box(8 + i * step, 62, step, 166);
            AddPart(part.Name, part.Picture, part.Text, place, hasPlus: i > 0);
        }

        isToday = when == 0;
        // Restarts the pulse from full size, as the card may have been left in mid-beat by an
        // earlier showing.
        heartbeatElapseTime = 0;
        Scale = 1;
        ShowFace(when);
        txtDay.Text = Phrase.Of("DAY {0}", day);
        txtDay.Color = isToday ? Palette.Ivory : Palette.Muted;
        layout.Alpha = when < 0 ? 0.38f : 1;
        tick.Active = when < 0;
    }

    /// <summary>Ticks the day off.</summary>
    public void Collect()
    {
        // Stops OnFrame from writing Scale, which would fight with the tween below.
        isToday = false;
        tick.Active = true;
        tick.Pop();
        ScaleTo(1.08f, 1, 0.35f, Ease.OutBack);
    }

    protected override void OnFrame(float time)
    {
        if (!isToday || heartbeatElapseTime >= BeatsFor) return;
        // Clamped so that the last step lands exactly on 8 seconds, where the card is back at full
        // size.
        heartbeatElapseTime = Math.Min(BeatsFor, heartbeatElapseTime + time);
        // A triangle wave: the scale is 1 at 0 seconds, 0.95 at 1 and 1 again at 2. BeatsFor must
        // remain an even number of beats, or the card would rest while shrunk.
        Scale = float.Lerp(heartbeatScale, 1, Math.Abs(heartbeatElapseTime / heartbeatTime % 2 - 1));
    }

    void ShowFace(int when)
    {
        face.Mood = when switch
        {
            < 0 => CardMood.Locked,
            0 => CardMood.Chosen,
            _ => CardMood.Plain,
        };
        // Only days to come get a fill and edge of their own here; past days and today go by their
        // mood.
        if (when <= 0) return;
        var isFestive = isLast || HasGift;
        face.Fill = isFestive ? Palette.Festive : Palette.PanelChosen;
        face.EdgeLight = isFestive ? Palette.BrassEdge : Palette.PanelLight;
    }

    void AddPart(string name, Picture picture, string text, Place place, bool hasPlus)
    {
        var part = layout.Add(new Node(name) { Place = place });
        // A lone part 175 wide gets the full icon of 116, while one of two at 87.5 gets 71.5 and,
        // being under 100 wide, the smaller text.
        var size = Math.Min(116, place.Width - 16);
        part.Add(new Image("Icon") { Picture = picture, Place = Place.Top(0, -60, size, size) });
        part.Add(new Label("TextAmount", text)
        {
            Style = Letter.Title.Centered.At(place.Width < 100 ? 28 : 34),
            Color = name == "GiftElement" ? Palette.Ivory : RewardLook.ColorOf(name == "CashElement"),
            Place = Place.BottomWide(24, 44),
        });
        if (hasPlus) part.Add(new Icon("Plus", MaterialIconKind.Plus) { Color = Palette.Muted, Place = Place.TopLeft(0, -60, 22, 22) });
    }
}
