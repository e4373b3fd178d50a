/*
 * Draws one tier of a ladder in a state worked out from its fixed index, the ladder's current
 * index and the lock. The constructor builds the parts for every state once, and Show switches and
 * recolours them, so it can be repeated at any refresh. The row claims nothing itself: taps go out
 * through Clicked, and Collect serves the panel once a prize has been paid.
 */
using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>One tier of a ladder, with its stop on the line at the left: collected, next, or still to come.</summary>
sealed class AdFlowScrollObj : Node
{
    const float Tall = 272;

    readonly int index;
    readonly Surface card;
    readonly Box stop, above, below;
    readonly Disc tick;
    readonly Node prize, collected;
    readonly Image icon;
    readonly Label number, amount, currency;
    readonly DimButton btnCollect;

    public AdFlowScrollObj(int index, int count) : base($"Tier{index + 1}")
    {
        this.index = index;
        Place = Place.TopWide(0, Tall);
        // Each row draws the line's two halves around its own stop, and they meet those of its
        // neighbours. The first row has no upper half and the last no lower one, so a single row
        // shows no line.
        Add(above = new Box("Above") { Active = index > 0, Place = Place.Box(78, 0, 8, Tall / 2) });
        Add(below = new Box("Below") { Active = index < count - 1, Place = Place.Box(78, Tall / 2, 8, Tall / 2) });
        Add(stop = new Box("Stop") { Radius = 36, Place = Place.Left(82, 0, 72, 72) });
        stop.Add(number = new Label("Number", $"{index + 1}") { Style = Letter.Rank.Centered });
        stop.Add(tick = new Disc("Tick", MaterialIconKind.Check, 72, 46));

        Add(card = new Surface("Card") { BorderWidth = 4, Place = Place.Fill(148, 12, 40, 12) });
        card.Add(prize = new Node("Prize"));
        prize.Add(icon = new Image("Icon") { Place = Place.Left(136, 0, 184, 184) });
        prize.Add(amount = new Label("text") { Style = Letter.Amount.At(68), Place = Place.Box(268, 58, 250, 84) });
        prize.Add(currency = new Label("Currency") { Style = Letter.Value, Color = Palette.OnPlate, Place = Place.Box(268, 138, 250, 44) });
        card.Add(btnCollect = new DimButton { Place = Place.Right(-190, 0, 300, 116) });
        card.Add(collected = new Figure("AfterCollect", MaterialIconKind.Check, Letter.Title, Palette.Mint)
        {
            Text = "_Collected",
            Place = Place.Right(-190, 0, 0, 48),
        });
    }

    public Signal Clicked => btnCollect.Clicked;

    public void Show(WatchVideoValues tier, int currentIndex, bool isLocked)
    {
        var isCash = tier.type == 1;
        // With a current index of 2, rows 0 and 1 are done, row 2 is next and the rest are to
        // come. Under a lock no row is done or next, whatever the index.
        var isDone = !isLocked && index < currentIndex;
        var isNext = !isLocked && index == currentIndex;
        icon.Picture = RewardLook.Heap(tier.price, isCash);
        amount.Text = Constant.ViewFormatPrize(tier.price);
        amount.Color = RewardLook.ColorOf(isCash);
        currency.Text = isCash ? "_Cash" : "_Coins";
        prize.Alpha = isDone ? 0.4f : 1;
        card.Fill = FillOf(isDone, isNext);
        card.Border = isNext ? Palette.TealLine : (Fill?)null;

        stop.Fill = isNext ? Palette.Ivory : Palette.Well;
        number.Color = isNext ? Palette.OnIvory : Palette.Hint;
        tick.Active = isDone;
        // The coloured line ends at the next tier's stop: with a current index of 2, row 2 has its
        // upper half coloured and its lower half dark.
        above.Fill = isDone || isNext ? Palette.TealLine : Palette.Well;
        below.Fill = isDone ? Palette.TealLine : Palette.Well;

        collected.Active = isDone;
        btnCollect.Active = !isDone;
        btnCollect.Idle = !isNext;
        SetupLock(isLocked);
        if (isDone) btnCollect.SetClaimedTet();
        else btnCollect.SetPreClaimedTet();
    }

    static Fill FillOf(bool isDone, bool isNext)
    {
        if (isDone) return Palette.PanelLocked;
        return isNext ? Palette.PanelChosen : Palette.Panel;
    }

    /// <summary>The lock is only a sign: the button still takes taps.</summary>
    public void SetupLock(bool isLocked) => btnCollect.Sign = isLocked ? MaterialIconKind.Lock : MaterialIconKind.Video;

    /// <summary>Ticks the tier off, and answers where its prize starts to fly.</summary>
    public Vector2 Collect()
    {
        // The tick is active only after Show has found the tier done, so the row must be refreshed
        // before this call for the pop to be seen.
        tick.Pop();
        return icon.CanvasMiddle;
    }
}
