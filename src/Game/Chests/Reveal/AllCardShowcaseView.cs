/*
 * Lays the cards of an opened chest out one by one, joins double strikers, and lets the player
 * close the panel or take another chest. Init in the base class runs Compose, and once the view is
 * shown OnShow starts the coroutine that fills the places and then brings up the buttons. An index
 * into places is also the index into Chest.CardList, and an uncovered mystery is found by it in
 * both.
 */
namespace Strivane.Game;

/// <summary>All cards of a chest at a glance, and the offer of one more chest.</summary>
public sealed class AllCardShowcaseView() : ChestStage("AllCardShowcase")
{
    const float m_CardsAnimationDelay = 0.12f, MergeTime = 1;

    Node chest = null!, ribbon = null!, foot = null!;
    Node[] places = [];

    public override void EscapeKey()
    {
        // The back key and the collect button both come here. The foot is inactive until the tiles
        // are laid, and Hide switches touches off, so neither works too early or again during the
        // fade.
        if (foot.Active && TakesTouches) System.OnCloseRewardPanel();
    }

    /// <summary>
    /// The base Hide waits for the end of the fade, so touches must go off before it. Init sets
    /// Alpha and touches back for the next chest.
    /// </summary>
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
        Scene.Put(new CardBackRay(630, 1800), Aside(190, 1800, 1800));
        var stand = Scene.Put(new Node("Stand") { Place = Place.At(0, 650, 480, 480) }, Aside(190, 620, 620), grows: true);
        stand.Add(chest = new Node("Chest")).Lit(UIGachaChestType.PictureOf(Chest.Kind, isOpen: true), 320, 240);
        Scene.Put(ribbon = new Ribbon(UIGachaChestType.TitleOf(Chest.Kind), close: false) { Place = Place.Top(0, -510, 720, 112) },
            Aside(-80, 720, 112));
        var grid = new CardGrid(Chest.CardList.Count) { Place = Place.At(0, -165, 1002, 1040) };
        places = Scene.Put(grid, Page.Cell(5, 12, across: 7)).Places;

        Scene.Add(foot = new Node("Foot") { Active = false });
        var done = new PrimaryButton("BtnCollect", "_Collect");
        done.Clicked.Add(this, EscapeKey);
        // Without an offer, Another is null and the collect button stands alone.
        PushButton[] actions = Chest.Another is { } offer ? [OpenMoreChestStatus(offer), done] : [done];
        Scene.Put(foot.Add(new ButtonRow(actions) { Place = Place.Box(40, 1720, 1000, 136) }), Aside(-290, 820, 136));
    }

    // In a wide window all but the cards stands on their left.
    static Place Aside(float y, float width, float height) => Page.Cell(0, 12, across: 5).Amid(y, width, height);

    protected override void OnMistryRewardReceived(int place)
    {
        Collect(Chest.CardList[place], Lay(place));
        // The uncovered card may be a striker that lies here already, so the merge is run once
        // more, after the new tile has been seen for a second.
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
        // With 10 cards the last tile comes after 0.4 + 9 * 0.12 = 1.48 seconds, and the foot
        // after 1.6.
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
        // A place that has been merged away has its touches off, which keeps it out of a later
        // merge even while its tile is still flying. GroupBy reads all places before the loop
        // begins, so changing them inside doesn't disturb it.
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
            // Pieces, not the card's own count, is summed, so a tile merged before counts in full:
            // 5 from an earlier merge and 4 new ones give 9. The sum runs in long and is capped,
            // as it could pass the range of int.
            var sum = (int)Math.Min(int.MaxValue, same.Sum(static face => (long)face.Pieces));
            foreach (var other in same.Skip(1).Select(static face => face.Parent!))
            {
                other.TakesTouches = false;
                other.FindDown<CardElement>()!.FlyTo(first, MergeTime, Ease.InOutCubic).Then(other.DestroyChildren);
            }
            // The joined tile stays in the first place but shows the last card of the group. It is
            // laid only when the others have landed.
            first.After(MergeTime, () => Lay(Array.IndexOf(places, first), latest).UpdateCardCount(sum));
        }
    }

    CardElement Lay(int place, GachaCard? card = null)
    {
        // The place may still hold a tile, such as the mystery before it was uncovered or a
        // striker before its merge.
        places[place].DestroyChildren();
        var face = places[place].Add(CardElement.Tile(card ?? Chest.CardList[place]));
        face.Pop();
        Sounds.Play_GachaCardBounceAnimSound();
        return face;
    }
}
