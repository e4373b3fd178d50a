namespace Strivane.Game;

/// <summary>All cards of a chest at a glance, and the offer of one more chest.</summary>
public sealed class AllCardShowcaseView() : ChestStage("AllCardShowcase")
{
    const float StepX = 334, StepY = 368, GridHeight = 1040, m_CardsAnimationDelay = 0.12f, MergeTime = 1;

    Node chest = null!, ribbon = null!, foot = null!;
    Node[] places = [];

    public override void EscapeKey()
    {
        if (foot.Active && TakesTouches) System.OnCloseRewardPanel();
    }

    public override void Hide()
    {
        TakesTouches = false;
        FadeTo(0, 0.2f, Ease.InQuad).Then(base.Hide);
    }

    public void DestroyPreviousPopulatedCards() => Array.ForEach(places, static place => place.DestroyChildren());

    protected override void OnShow()
    {
        GachaSystem.UpdateCurrency();
        chest.Y = -1100;
        chest.MoveTo(0, 0, 0.6f, Ease.OutBack);
        ribbon.Pop(0.3f);
        Run(ConsolidateCardsInRewadPanel());
    }

    protected override void Compose()
    {
        Scene.Add(new CardBackRay(630, 1800));
        Scene.Add(chest = new Node("Chest")).Lit(UIGachaChestType.PictureOf(Chest.Kind, isOpen: true), 320, 310);
        Scene.Add(ribbon = new Ribbon(UIGachaChestType.TitleOf(Chest.Kind), close: false) { Place = Place.Top(0, -510, 720, 112) });
        var count = Chest.CardList.Count;
        var columns = count switch { <= 4 => 2, <= 9 => 3, <= 16 => 4, _ => 5 };
        var rows = (count + columns - 1) / columns;
        var scale = Math.Min(1.25f, Math.Min(1002 / (columns * StepX), GridHeight / (rows * StepY)));
        var grid = Scene.Add(new Node("Cards") { Place = Place.At(0, -165, 1000, GridHeight), Scale = scale });
        places = [.. Enumerable.Range(0, count).Select(i =>
        {
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(columns, count - row * columns);
            var x = (column - (inRow - 1) / 2f) * StepX;
            var y = ((rows - 1) / 2f - row) * StepY;
            return grid.Add(new Node($"Place{i + 1}") { Place = Place.At(x, y, 310, 340) });
        })];

        Scene.Add(foot = new Node("Foot") { Active = false });
        var done = new PrimaryButton("BtnCollect", "_Collect");
        done.Clicked.Add(this, EscapeKey);
        PushButton[] actions = Chest.Another is { } offer ? [OpenMoreChestStatus(offer), done] : [done];
        foot.Add(new ButtonRow(actions) { Place = Place.Box(40, 1720, 1000, 136) });
    }

    protected override void OnMistryRewardReceived(int place)
    {
        Collect(Chest.CardList[place], Lay(place));
        Scene.After(MergeTime, MergeStrikers);
    }

    PushButton OpenMoreChestStatus(OpenedChest.Offer offer)
    {
        var more = new SecondaryButton("BtnOpenMore", "_One more");
        more.ShowPrice("cash", $"{offer.Price}");
        if (offer.RegularPrice > offer.Price) more.Add(new Badge(Phrase.Of("_was {0}", offer.RegularPrice)) { X = -70 });
        more.Clicked.Add(this, offer.Take);
        return more;
    }

    IEnumerable<Wait> ConsolidateCardsInRewadPanel()
    {
        yield return Wait.Seconds(0.4f);
        for (var i = 0; i < places.Length; i++)
        {
            Lay(i);
            yield return Wait.Seconds(m_CardsAnimationDelay);
        }
        foot.Active = true;
        foot.Alpha = 0;
        foot.FadeTo(1, 0.2f);
        MergeStrikers();
    }

    /// <summary>A second card of a striker, such as a mystery may become, flies onto the first.</summary>
    void MergeStrikers()
    {
        var strikers = places
            .Where(static place => place.TakesTouches)
            .Select(static place => place.FindDown<CardElement>())
            .OfType<CardElement>()
            .Where(static face => face.MyCard is { CardType: CardType.INVENTORY, Itemtype: EquipmentItemType.STRIKER });
        foreach (var same in strikers.GroupBy(static face => face.MyCard.CellID).Where(static same => same.Count() > 1))
        {
            App.Log.Info($"Merging ID :: {same.Key}");
            var first = same.First().Parent!;
            var latest = same.Last().MyCard;
            var sum = (int)Math.Min(int.MaxValue, same.Sum(static face => (long)face.Pieces));
            foreach (var other in same.Skip(1).Select(static face => face.Parent!))
            {
                other.TakesTouches = false;
                other.MoveTo(first.X, first.Y, MergeTime, Ease.InOutCubic).Then(other.DestroyChildren);
            }
            first.After(MergeTime, () => Lay(Array.IndexOf(places, first), latest).UpdateCardCount(sum));
        }
    }

    CardElement Lay(int place, GachaCard? card = null)
    {
        places[place].DestroyChildren();
        var face = places[place].Add(CardElement.Tile(card ?? Chest.CardList[place]));
        face.Pop();
        Sounds.Play_GachaCardBounceAnimSound();
        return face;
    }
}
