namespace Strivane.Game;

/// <summary>All cards of a chest at a glance, and the offer of one more chest.</summary>
sealed class AllCardShowcaseView : ChestStage
{
    const float StepX = 334, StepY = 368, GridHeight = 1040, CardsAnimationDelay = 0.12f;

    readonly Image box;
    readonly Node[] places;
    readonly Node foot;

    public AllCardShowcaseView(GachaSystem system, OpenedChest chest) : base("AllCardShowcase", system, chest, [])
    {
        Scene.Add(new Beams { Place = Place.At(0, 630, 1800, 1800) });
        box = Scene.Lit(UIGachaChestType.PictureOf(chest.Kind, isOpen: true), 320, 310);
        Scene.Add(new Ribbon(UIGachaChestType.TitleOf(chest.Kind), close: false) { Place = Place.Top(0, -510, 720, 112) });

        var count = chest.CardList.Count;
        var columns = count switch { 4 => 2, <= 9 => 3, <= 16 => 4, _ => 5 };
        var rows = (count + columns - 1) / columns;
        var scale = Math.Min(1, Math.Min(1002 / (columns * StepX), GridHeight / (rows * StepY)));
        var grid = Scene.Add(new Node("Cards") { Place = Place.At(0, -165, 1000, GridHeight), Scale = scale });
        places = [.. Enumerable.Range(0, count).Select(i =>
        {
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(columns, count - row * columns);
            return grid.Add(new Node($"Place{i + 1}") { Place = Place.At((column - (inRow - 1) / 2f) * StepX, ((rows - 1) / 2f - row) * StepY, 310, 340) });
        })];

        Scene.Add(foot = new Node("Foot") { Active = false });
        var done = new PrimaryButton("BtnCollect", "_Collect");
        done.Clicked.Add(this, OnClickBack);
        foot.Add(new ButtonRow(chest.Another is { } offer ? [OpenMoreChestStatus(offer), done] : [done]) { Place = Place.Box(40, 1720, 1000, 136) });
    }

    public override void OnClickBack()
    {
        if (foot.Active) System.OnCloseRewardPanel();
    }

    protected override void OnShow()
    {
        Chest.Uncovered.Add(this, place => Collect(Chest.CardList[place], Lay(place)));
        var top = box.Y;
        box.Y -= 900;
        box.MoveTo(0, top, 0.5f, Ease.OutBack);
        Run(DropIn());
    }

    PushButton OpenMoreChestStatus(OpenedChest.Offer offer)
    {
        var more = new SecondaryButton("BtnOpenMore", "_One more");
        more.ShowPrice("cash", $"{offer.Price}");
        if (offer.RegularPrice > offer.Price) more.Add(new Badge(RewardLook.Term("_was {0}", offer.RegularPrice)) { X = -70 });
        more.Clicked.Add(this, () => System.PurchaseAnother(Chest));
        return more;
    }

    IEnumerable<Wait> DropIn()
    {
        yield return Wait.Seconds(0.35f);
        for (var i = 0; i < places.Length; i++)
        {
            Lay(i);
            yield return Wait.Seconds(CardsAnimationDelay);
        }
        (foot.Active, foot.Alpha) = (true, 0);
        foot.FadeTo(1, 0.2f);
    }

    CardElement Lay(int place)
    {
        places[place].DestroyChildren();
        var face = places[place].Add(CardElement.Tile(Chest.CardList[place], () => System.WatchAdForMysteryCard(Chest)));
        face.ShowFull();
        face.Pop();
        Sounds.Play_GachaCardBounceAnimSound();
        return face;
    }
}
