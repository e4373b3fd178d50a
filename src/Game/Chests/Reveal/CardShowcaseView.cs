/*
 * Plays the opening of a chest as one coroutine. Reveal lets OpenChest drop and burst the box,
 * then for each card runs ShowNextCard, waits for a tap and calls PutAway, and at last hands the
 * same chest to the summary. The card in play is known by current, its index in both
 * Chest.CardList and the row of thumbs, and by holder, its node; ShowNextCard moves both on
 * together. TurnOver shows a card's face, and does so again in the same holder when a mystery is
 * uncovered.
 */
using Seen = Strivane.Game.FirebaseManager.VideoRewardButtonSeenType;

namespace Strivane.Game;

/// <summary>A chest drops in, shakes and bursts open, and each tap brings its next card.</summary>
sealed class CardShowcaseView() : ChestStage("CardShowcase")
{
    const float ChestY = -340, CardY = 344, ThumbStep = 144, CardWidth = 580, CardHeight = 780;
    /// <summary>
    /// The pause before a tap counts must outlast the flight and the first half of the turn: the
    /// face is there after 0.3 + 0.1 seconds, the tap counts after 0.7. Suspense lengthens both
    /// alike.
    /// </summary>
    const float m_CardOpenDelay = 1, m_ClickFrequency = 0.7f, FlightTime = 0.3f, TurnTime = 0.1f, LeavingTime = 0.25f;

    static readonly ParticleStyle glitter = new("sparkle")
    {
        Life = (0.5f, 1.1f),
        Size = (30, 90),
        Speed = (700, 1500),
        Drag = 0.05f,
        Shrink = 0.2f,
    };

    RevealedChest box = null!;
    CardBackRay light = null!;
    ChestGlowAnimEffect glow = null!;
    Node row = null!, stand = null!, holder = null!;
    Box flash = null!, halo = null!, marker = null!;
    Particles sparks = null!;
    Label tapToOpen = null!, repeated = null!;
    /// <summary>
    /// Set by a click on the ground and polled by Reveal, which clears it before each wait.
    /// </summary>
    bool isTapped;
    int current;

    public override void EscapeKey() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);

    protected override void OnWake()
    {
        Ground.IsMain = true;
        Ground.Clicked.Add(this, () => isTapped = true);
    }

    protected override void OnShow()
    {
        Alpha = 0;
        FadeTo(1, 0.15f);
        Run(Reveal());
    }

    protected override void Compose()
    {
        Scene.Put(light = new CardBackRay(CardY, 2800) { Alpha = 0 }, Page.Half(right: true).Amid(40, 2800, 2800));
        Scene.Put(glow = new ChestGlowAnimEffect(ChestY + 60, 1200), Page.Half(right: false).Amid(60, 1500, 1500));
        halo = new Box("Halo") { Alpha = 0, Place = Place.At(0, CardY, 1400, 1500) };
        Scene.Put(halo, Page.Half(right: true).Amid(40, 1400, 1500));
        Scene.Put(box = new RevealedChest(Chest.Kind, ChestY), Page.Half(right: false).Amid(-30, 620, 620), grows: true);
        Scene.Put(flash = new Box("Flash")
        {
            Fill = CardElement.Light(Palette.Prize),
            Alpha = 0,
            Place = Place.At(0, ChestY + 60, 1500, 1500),
        }, Page.Half(right: false).Amid(60, 1500, 1500));
        Scene.Put(sparks = new Particles("Glitter", glitter) { Place = Place.At(0, CardY, 400, 600) },
            Page.Half(right: true).Amid(40, 400, 600));
        repeated = Scene.Line("Repeated", "", Letter.Row, Palette.Prize, 1058);
        Scene.Put(repeated, Page.Half(right: false).Amid(-440, 900, 52));
        AddRow(Chest.CardList.Count);
        tapToOpen = Scene.Line("TapToOpen", "", Letter.Row, Palette.Ivory, 1806);
        Scene.Put(tapToOpen, Page.Half(right: false).Amid(-510, 900, 52));
        Scene.Put(stand = new Node("Stand") { Place = Place.At(0, CardY, CardWidth, CardHeight) },
            Page.Half(right: true).Amid(50, CardWidth, CardHeight));
        // ShowNextCard raises it before use, so the first card gets 0. Until then it matches no
        // place of a mystery.
        current = -1;
    }

    void AddRow(int count)
    {
        // Up to 6 thumbs keep their full size, as 6 * 144 = 864 fits into 1000. Ten would take
        // 1440 and are scaled to 0.69.
        Scene.Put(row = new Node("Thumbs")
        {
            Alpha = 0,
            Place = Place.At(0, -678, 1000, 156),
            Scale = Math.Min(1, 1000 / (ThumbStep * count)),
        }, Page.Half(right: true).Amid(-470, 1000, 156));
        for (var i = 0; i < count; i++)
        {
            var thumb = row.Add(new Node("Thumb") { Place = Place.At((i - (count - 1) / 2f) * ThumbStep, 0, 124, 156) });
            thumb.Add(CardElement.Back(28, 72));
        }
        // Added after the thumbs, so that row.Children[i] remains the thumb of card i. It starts
        // at the first one, so the chest must hold at least one card.
        row.Add(marker = new Box("Marker")
        {
            Border = Palette.Prize,
            BorderWidth = 4,
            Radius = 34,
            Place = Place.At(row.Children[0].X, 0, 140, 172),
        });
    }

    protected override void OnMistryRewardReceived(int place)
    {
        // Only the card in the player's view is turned over again. One that was put away shows its
        // new face in the summary, which reads CardList.
        if (place == current) TurnOver(Chest.CardList[place], holder);
    }

    IEnumerable<Wait> Reveal()
    {
        foreach (var wait in OpenChest()) yield return wait;
        while (Chest.GetNextCard() is { } card)
        {
            ShowNextCard(card);
            yield return Wait.Seconds(m_ClickFrequency + Suspense(card));
            // Taps made during the flight are dropped, or the card would leave as soon as it had
            // turned.
            isTapped = false;
            tapToOpen.Text = Chest.GetCardsRemainingToOpen() > 0 ? "_Tap for the next card" : "_Tap to go on";
            tapToOpen.FadeTo(1, 0.2f);
            // A click for an upgrade that hasn't been sent yet holds the card back. The tap isn't
            // forgotten meanwhile: the card leaves as soon as the upgrade no longer waits.
            yield return Wait.Until(() => isTapped && holder.FindDown<CardElement>() is not { IsToUpgrade: true });
            PutAway();
            // The next card sets out after 0.1 seconds, while the last one still shrinks. After
            // the final card the whole flight is awaited, so that it lands before the summary
            // comes.
            yield return Wait.Seconds(Chest.GetCardsRemainingToOpen() > 0 ? 0.1f : LeavingTime);
        }

        // The summary lies below, on the same ground.
        ViewManager.GetView<AllCardShowcaseView>()!.Init(Chest);
        TakesTouches = false;
        FadeTo(0, 0.2f).Then(Hide);
    }

    IEnumerable<Wait> OpenChest()
    {
        box.Fall();
        yield return Wait.Seconds(RevealedChest.FallTime);
        Sounds.Play_GachaChestDropSound();
        box.ShowCardCount(Chest.GetCardsRemainingToOpen());
        box.Strain();
        glow.FadeTo(1, RevealedChest.StrainTime, Ease.InQuad);
        yield return Wait.Seconds(RevealedChest.StrainTime);
        Sounds.Play_GachaChestOpenSound();
        box.Burst();
        Flare(flash, 0.35f, rest: 0);
        light.FadeTo(1, 0.3f);
        row.FadeTo(1, 0.3f);
        // Only the remainder is waited, so that the opening lasts m_CardOpenDelay in all. The fall
        // and the strain must together stay below that.
        yield return Wait.Seconds(m_CardOpenDelay - RevealedChest.FallTime - RevealedChest.StrainTime);
    }

    /// <summary>It flies out with its back to the player, and turns over where it stops; a rare one makes him wait a moment.</summary>
    void ShowNextCard(GachaCard card)
    {
        // The delayed steps below use this local and not holder, which points to another node once
        // the next card comes.
        var flying = holder = stand.Add(new Node("CardHolder") { Place = Place.At(0, 0, CardWidth, CardHeight) });
        var suspense = Suspense(card);
        flying.Add(CardElement.Back(52, 300));
        // The cards tilt to alternate sides: -24 degrees for the first, 24 for the second.
        flying.Rotation = ++current % 2 == 0 ? -24 : 24;
        flying.FlyFrom(box, FlightTime + TurnTime, Ease.OutBack);
        flying.TurnTo(0, FlightTime, Ease.OutCubic);
        flying.ScaleTo(0.15f, 1, FlightTime - 0.05f, Ease.OutCubic);
        if (suspense > 0) flying.Count(0, 1, suspense, Tremble, Ease.Linear, FlightTime);
        // A common card turns after 0.3 seconds, one of tier 1 after 0.44 and one of tier 2 after
        // 0.58, when its trembling ends.
        flying.After(FlightTime + suspense, () => TurnOver(card, flying));
        marker.MoveTo(row.Children[current].X, 0, 0.2f, Ease.OutCubic);
        light.Turn();
        glow.Swell();
        box.Throw();
        box.ShowCardCount(Chest.GetCardsRemainingToOpen());
        Sounds.Play_GachaCardOutOfTheChestSound();

        // Makes as many full swings as the tier's number. A whole number of them ends at zero, so
        // the card is upright when it turns.
        void Tremble(float at) => flying.Rotation = 3 * MathF.Sin(at * (int)card.CardTier * MathF.Tau);
    }

    /// <summary>
    /// The node is narrowed to nothing, its content is exchanged while it can't be seen, and then
    /// it widens again. For an uncovered mystery the old face is exchanged in the same way.
    /// </summary>
    void TurnOver(GachaCard card, Node flying) => flying.Count(1, 0, TurnTime, width => flying.ScaleX = width, Ease.InSine).Then(() =>
    {
        flying.DestroyChildren();
        var face = flying.Add(CardElement.Large(card));
        // Multiplied by ScaleY, so that the width ends up in proportion even if the node is being
        // scaled meanwhile.
        flying.Count(0, 1, 2.5f * TurnTime, width => flying.ScaleX = width * flying.ScaleY, Ease.OutBack);
        face.FillBar();
        Celebrate(card);
        Collect(card, face);
    });

    void Celebrate(GachaCard card)
    {
        // The thumb lies over the card's back, and that of an uncovered mystery over the mystery's
        // own.
        row.Children[current].Add(CardElement.Thumb(card)).Pop();
        halo.Fill = CardElement.Light(CardElement.ColorOf(card));
        Flare(halo, 0.6f, rest: card.CardTier == CardTier.Common ? 0.25f : 0.55f);
        // Gives 12 sparks for a common card, then 36 and 60 for the next tiers.
        sparks.Burst(12 + 24 * (int)card.CardTier);
        repeated.Text = card.AdditionalCoinReward > 0 ? Phrase.Of("_Repeated pieces! You get {0} coins", card.AdditionalCoinReward) : "";
        if (card.CanWatchAd) GameManager.Instance.firebaseManager.FireVideoRewardButtonSeen(Seen.MysteryUnlock);
        if (!card.Opens) return;
        Scene.Add(new Petals());
        Sounds.Play_GachaCardUpgradeCompleteAnimSound();
    }

    /// <summary>The card shrinks into its place in the row.</summary>
    void PutAway()
    {
        Sounds.Play_ClickSound();
        // The buttons of a leaving card must not be pressed any more.
        holder.TakesTouches = false;
        repeated.Text = "";
        tapToOpen.Text = "";
        tapToOpen.Alpha = 0;
        halo.FadeTo(0, LeavingTime);
        holder.FlyTo(row.Children[current], LeavingTime, Ease.InOutQuad);
        // At 0.2 the card's 580 become 116, about the width of a thumb, and the row's own scale is
        // applied on top. Destroy is bound to this node now, so it doesn't strike the next holder.
        holder.ScaleTo(0.2f * row.Scale, LeavingTime, Ease.OutQuad).Then(holder.Destroy);
    }

    static float Suspense(GachaCard card) => 0.14f * (int)card.CardTier;

    static void Flare(Node flare, float seconds, float rest)
    {
        flare.Alpha = 1;
        flare.ScaleTo(0.5f, 1, seconds, Ease.OutExpo);
        flare.FadeTo(rest, seconds, Ease.InQuad);
    }
}
