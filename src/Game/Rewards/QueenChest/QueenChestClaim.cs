/*
 * Plays the opening of a claimed chest and pays it out on leaving. OnShow resets the state and
 * starts Reveal, a routine that stops at each Tap until OnTapOpen sets isTapped, and ends in
 * ShowWinningCards, where the buttons appear. Doubling puts the video's gift into the stored claim
 * and runs Reveal again, while coinReward and cashReward keep the first gift. OnBackClicked sends
 * both gifts to the purse together and closes.
 */
namespace Strivane.Game;

/// <summary>A full queen chest: it drops in, a tap opens it, its cards come one by one, and a video brings it a second time.</summary>
public sealed class QueenChestClaim : RewardPanel
{
    /// <summary>
    /// Half the distance between the cards' middles. Two cards of 420, with middles 464 apart,
    /// leave a gap of 44 and fill the 884 of the cards' node exactly.
    /// </summary>
    const float Apart = 232;

    static readonly ParticleStyle glitter = new("sparkle")
    {
        Life = (0.5f, 1.1f),
        Size = (28, 64),
        Speed = (250, 750),
        Direction = (10, 170),
        Drag = 0.2f,
    };

    readonly Button ground;
    readonly Image chest;
    readonly Node cards, rays, petals;
    readonly Particles sparks;
    readonly Label reason, tapBox;
    readonly GiftCard coinCard, cashCard;
    readonly PushButton btnClaim = new PrimaryButton("BtnClaim", "_Claim"), btnDoubleUp = RewardLook.DoubleButton("BtnDoubleup");
    readonly ButtonRow buttons;
    Routine? opening;
    bool isTapped, isRvChest;
    /// <summary>
    /// The first chest's gift, set aside when the video's gift takes its place in the claim; 0
    /// until then.
    /// </summary>
    int coinReward, cashReward;

    public QueenChestClaim()
    {
        var page = FillScreen();
        // Inserted at the page's index and so beneath it: the page's buttons get their clicks
        // first, and the ground takes the rest.
        ground = Insert(page.Index, new Button("BtnTap") { Silent = true });
        ground.Clicked.Add(this, OnTapOpen);
        page.Put(new Header("", purse: true));
        var scene = page.Put(new Node("ImgPanel") { Place = Place.Box(0, 0, 1080, 1920) }, Place.Fill());
        var stand = scene.Add(new Node("Stand") { Place = Place.At(0, -370, 560, 560) });
        stand.Add(rays = new Beams { Place = Place.At(0, 60, 1700, 1700) });
        var ribbon = scene.Add(new Ribbon("_Queen chest", close: false) { Place = Place.Top(0, -270, 800, 124) });
        reason = scene.Line("Reason", "", Letter.Subtitle, Palette.OnFestive, 400);
        stand.Add(chest = new Image("QueenChest"));
        stand.Add(sparks = new Particles("CardBlastUI", glitter) { Place = Place.At(0, 60, 160, 40) });
        scene.Add(cards = new Node("Cards") { Place = Place.At(0, 230, 884, 540) });
        coinCard = cards.Add(new GiftCard("CoinCard", isCash: false));
        cashCard = cards.Add(new GiftCard("CashCard", isCash: true));
        tapBox = scene.Line("TxtTap", "", Letter.Row, Palette.Ivory, 1766);
        scene.Add(buttons = new ButtonRow(btnDoubleUp, btnClaim) { Even = false, Place = Place.Box(40, 1692, 1000, 148) });
        page.Put(stand, Page.Half(right: false).Amid(-20, 800, 800), grows: true);
        page.Put(ribbon, Page.Half(right: true).Amid(360, 800, 124));
        page.Put(reason, Page.Half(right: true).Amid(250, 900, 45));
        page.Put(cards, Page.Half(right: true).Amid(-60, 884, 540));
        page.Put(tapBox, Page.Half(right: false).Amid(-490, 900, 52));
        page.Put(buttons, Page.Half(right: true).Amid(-450, 884, 148));
        Add(petals = new Petals { Active = false });
        btnClaim.Clicked.Add(this, OnBackClicked);
        btnDoubleUp.Clicked.Add(this, OnDoubleClicked);
    }

    /// <summary>
    /// Read anew at each use and not copied, so writing to its fields changes the very object that
    /// SaveClaimQueenChestbox stores.
    /// </summary>
    static ClaimQueenChestboxData Claim => Data.claimQueenChestbox.d;
    static Sound_handler Sounds => Sound_handler.Instance;

    /// <summary>A tap counts only while the chest waits for one.</summary>
    public void OnTapOpen() => isTapped = true;

    public void OnDoubleClicked()
    {
        var chest = Claim.claimCount;
        DoubleUp(btnDoubleUp, FirebaseConstants.keyQueenChestRVDoubleUp, NetworkConstant.typeRVQueenChest, chest, RvDoubleUpCallback);
    }

    public void OnBackClicked()
    {
        // A second press during the flight or the closing would send the reward off twice, and
        // leaving under a running video would lose its callback's screen.
        if (Video.IsRunning || isAnimationStarted || Closing) return;
        Stop(opening);
        // The sums come from the claim, not from the cards seen so far, so leaving early costs
        // nothing. Without a video 0 + 400 coins fly; after one that gave 400 more, 400 + 400.
        // Until the buttons show, they start from the chest.
        FlyAndClose((buttons.Active ? cards : chest).CanvasMiddle, coinReward + Claim.eCoins, cashReward + Claim.eCash);
    }

    protected internal override void OnClickBack() => OnBackClicked();

    protected override void OnShow()
    {
        coinReward = 0;
        cashReward = 0;
        isRvChest = false;
        // The claim's callback set this so that a game ended too early shows the chest at its next
        // start. Now that it is on screen, the mark has done its work.
        App.Settings.Set(Constant._CanShowQueenChestClaim, 0);
        // The claim's callback has already put the new balances into the profile, so the gift is
        // held back here until it flies to the purse.
        HoldBack(Claim.eCoins, Claim.eCash);
        SetInitialPanel();

        // A match has begun meanwhile. The profile has the reward, and the match isn't held up for it.
        if (MainStateHandler.GetMainStateObject() != null) After(0, () => Close());
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (Closing) RefreshPurse();
    }

    void SetInitialPanel()
    {
        // This also runs for the second chest. An older Reveal would go on moving the same chest
        // and cards beside the new one.
        Stop(opening);
        chest.Picture = "chest-queen";
        rays.Alpha = 0;
        coinCard.Active = cashCard.Active = buttons.Active = tapBox.Active = false;
        reason.Text = isRvChest ? "_And once more, for the video" : Phrase.Of("_For {0} queens", QueenProgress.Needed);
        opening = Run(Reveal());
    }

    IEnumerable<Wait> Reveal()
    {
        chest.Y = 600;
        chest.Alpha = 0;
        chest.FadeTo(1, 0.2f);
        chest.MoveTo(0, 0, 0.4f, Ease.InQuad);
        // As long as the fall, so that the sound comes with the landing.
        yield return Wait.Seconds(0.4f);
        Sounds.Play_GachaChestDropSound();
        chest.ScaleTo(1.15f, 1, 0.3f, Ease.OutBack);
        yield return Tap("_Tap to open");

        // The last lean is 0, which sets the chest upright again before it opens.
        foreach (var lean in (float[])[7, -7, 7, 0])
        {
            chest.TurnTo(lean, 0.1f);
            yield return Wait.Seconds(0.1f);
        }
        Sounds.Play_GachaChestOpenSound();
        chest.Picture = "chest-queen-open";
        rays.FadeTo(1, 0.3f);
        yield return InstantiateCard(coinCard, Claim.eCoins);
        yield return Tap("_Tap for the next card");

        // Both cards appear in the same middle, so the first makes room for the second.
        // ShowWinningCards brings it back.
        coinCard.Active = false;
        yield return InstantiateCard(cashCard, Claim.eCash);
        yield return Tap("_Tap to go on");
        ShowWinningCards();
    }

    Wait Tap(string hint)
    {
        // Forgets taps made during the animation; otherwise one of them would skip the wait that
        // begins here.
        isTapped = false;
        tapBox.Active = true;
        tapBox.Text = hint;
        return Wait.Until(() =>
        {
            // Set at each check, so the hint vanishes and the ground stops being the main button
            // in the same moment that the tap is found.
            tapBox.Active = ground.IsMain = !isTapped;
            return isTapped;
        });
    }

    Wait InstantiateCard(GiftCard card, int amount)
    {
        card.SetCardData(amount);
        card.Active = true;
        card.FlyFrom(chest, 0.5f, Ease.OutCubic);
        card.ScaleTo(0.1f, 1, 0.5f, Ease.OutBack);
        sparks.Burst(24);
        Sounds.Play_GachaCardOutOfTheChestSound();
        return Wait.Seconds(0.5f);
    }

    void ShowWinningCards()
    {
        coinCard.Active = true;
        buttons.Active = true;
        // The chest can be doubled once: after the video's gift isRvChest is true and only the
        // claim button is left.
        btnDoubleUp.Active = !isRvChest && MayDouble;
        petals.Active = true;
        coinCard.MoveTo(-Apart, 0, 0.35f, Ease.OutBack);
        cashCard.MoveTo(Apart, 0, 0.35f, Ease.OutBack);
        Sounds.Play_GachaCardBounceAnimSound();
        if (btnDoubleUp.Active) Reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.QueenChest);
    }

    void RvDoubleUpCallback(Wallet? rvDoubleUp)
    {
        var more = rvDoubleUp?.d;
        // Without an answer the first gift stays as it is. Once the coins are flying, a new gift
        // would come too late to be added to them.
        if (more == null || isAnimationStarted) return;
        isRvChest = true;
        // The order matters: the first gift must be set aside before the lines below overwrite it
        // in the claim.
        coinReward = Claim.eCoins;
        cashReward = Claim.eCash;
        Claim.coins = more.coins;
        Claim.cash = more.cash;
        Claim.eCoins = more.eCoins;
        Claim.eCash = more.eCash;
        Data.SaveClaimQueenChestbox();
        SetInitialPanel();
    }

    [Preview("queen-chest-closed", After = 1)]
    static Node Closed() => Made();

    [Preview("queen-chest", After = 2.9f)]
    static Node Open()
    {
        var screen = Made();
        // Taps ten times a second to get past the three waits. The animations take 1.8 seconds,
        // the taps up to 0.3 and the cards' parting 0.35, so all is still at 2.9.
        screen.Every(0.1f, screen.OnTapOpen);
        return screen;
    }

    static QueenChestClaim Made()
    {
        Profile.coins = 12850;
        Profile.cash = 89;
        Claim.eCoins = 400;
        Claim.eCash = 3;
        return new();
    }
}
