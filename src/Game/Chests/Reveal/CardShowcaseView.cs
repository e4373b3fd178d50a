using Material.Icons;

namespace Strivane.Game;

/// <summary>A chest drops in, shakes and bursts open, and each tap brings its next card.</summary>
sealed class CardShowcaseView : ChestStage
{
    const float ChestY = -340, CardY = 344, ClickFrequency = 0.7f, ThumbStep = 144;

    readonly Image box;
    readonly Node light, holder;
    readonly Node[] thumbs;
    readonly Particles sparks;
    readonly Badge cardsLeft;
    readonly Label tapToOpen, repeated;
    bool isTapped;
    int current = -1;

    public CardShowcaseView(GachaSystem system, OpenedChest chest) : base("CardShowcase", system, chest, chest.CardList)
    {
        Scene.Add(light = new Node("Light") { Alpha = 0 });
        light.Add(new Beams { Place = Place.At(0, CardY, 2800, 2800) });
        light.Add(new Box("Glow") { Fill = Palette.LampLight, Place = Place.At(0, ChestY + 60, 1200, 1200) });
        Scene.Add(box = new Image("Chest") { Picture = UIGachaChestType.PictureOf(chest.Kind), Place = Place.At(0, ChestY, 440, 440) });
        box.Add(cardsLeft = new Badge("", counts: true, 80) { Name = "CardsLeft", Active = false, X = -56, Y = -146 });
        Scene.Add(sparks = new Particles("Burst", new("sparkle") { Life = (0.5f, 1.2f), Size = (28, 72), Speed = (300, 950), Direction = (10, 170), Drag = 0.2f })
        {
            Place = Place.At(0, ChestY + 40, 180, 40),
        });
        Scene.Add(holder = new Node("CardHolder") { Place = Place.At(0, CardY, 580, 780) });
        repeated = Scene.Line("Repeated", "", Letter.Row, Palette.Prize, 1058);
        var count = chest.CardList.Count;
        var row = Scene.Add(new Node("Thumbs") { Place = Place.At(0, -678, 1000, 156), Scale = Math.Min(1, 1000 / (ThumbStep * count)) });
        thumbs = [.. Enumerable.Range(0, count).Select(i => row.Add(Back((i - (count - 1) / 2f) * ThumbStep)))];
        tapToOpen = Scene.Line("TapToOpen", "", Letter.Row, Palette.Ivory, 1806);
        Ground.Clicked.Add(this, () => isTapped = true);
    }

    public override void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);

    protected override void OnShow()
    {
        Chest.Uncovered.Add(this, OnMistryRewardReceived);
        Alpha = 0;
        FadeTo(1, 0.2f);
        Run(Reveal());
    }

    static Node Back(float x)
    {
        var thumb = new Node("Thumb") { Place = Place.At(x, 0, 124, 156) };
        thumb.Add(new Surface("Back", Palette.TilePlum) { Radius = 28, EdgeLight = Palette.BrassEdge })
            .Add(new Icon("Star", MaterialIconKind.OctagramOutline) { Color = Palette.Brass.Fade(0.7f), Place = Place.At(0, 0, 72, 72) });
        return thumb;
    }

    IEnumerable<Wait> Reveal()
    {
        foreach (var wait in Burst()) yield return wait;
        for (current = 0; current < thumbs.Length; current++)
        {
            var left = thumbs.Length - 1 - current;
            (cardsLeft.Active, cardsLeft.Text, tapToOpen.Text) = (left > 0, $"{left}", "");
            (holder.Y, holder.Alpha, holder.Rotation) = (ChestY, 1, current % 2 == 0 ? -14 : 14);
            holder.MoveTo(0, CardY, 0.45f, Ease.OutCubic);
            holder.TurnTo(0, 0.5f, Ease.OutBack);
            holder.ScaleTo(0.1f, 1, 0.5f, Ease.OutBack);
            box.ScaleTo(0.86f, 1, 0.35f, Ease.OutBack);
            ShowCard();
            yield return Wait.Seconds(ClickFrequency);

            (isTapped, tapToOpen.Text) = (false, left > 0 ? "_Tap for the next card" : "_Tap to go on");
            yield return Wait.Until(() => isTapped);
            holder.FadeTo(0, 0.1f);
            yield return Wait.Seconds(0.12f);
        }
        System.Add(new AllCardShowcaseView(System, Chest));
        Destroy();
    }

    IEnumerable<Wait> Burst()
    {
        box.Y = ChestY + 900;
        box.MoveTo(0, ChestY, 0.35f, Ease.InQuad);
        yield return Wait.Seconds(0.35f);
        Sounds.Play_GachaChestDropSound();
        box.ScaleTo(1.18f, 1, 0.25f, Ease.OutBack);
        yield return Wait.Seconds(0.15f);
        foreach (var lean in (float[])[8, -8, 8, 0])
        {
            box.TurnTo(lean, 0.1f);
            yield return Wait.Seconds(0.1f);
        }
        Sounds.Play_GachaChestOpenSound();
        box.Picture = UIGachaChestType.PictureOf(Chest.Kind, isOpen: true);
        light.FadeTo(1, 0.3f);
        sparks.Burst(30);
        yield return Wait.Seconds(0.15f);
    }

    void ShowCard()
    {
        var card = Chest.CardList[current];
        holder.DestroyChildren();
        var face = holder.Add(CardElement.Large(card, () => System.WatchAdForMysteryCard(Chest)));
        thumbs[current].Add(CardElement.Thumb(card)).Pop(0.3f);
        repeated.Text = card is { CardType: CardType.INVENTORY, RewardValue: > 0 } ? RewardLook.Term("_Repeated pieces! You get {0} coins", card.RewardValue) : "";
        sparks.Burst(card.Opens || card.Reward.cardType > 0 ? 60 : 20);
        Sounds.Play_GachaCardOutOfTheChestSound();
        if (card.CardType == CardType.MISTRY)
            GameManager.Instance.firebaseManager.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.MysteryUnlock);
        face.After(0.5f, () =>
        {
            face.FillBar();
            Collect(card, face);
            if (card.Opens) Sounds.Play_GachaCardUpgradeCompleteAnimSound();
        });
    }

    void OnMistryRewardReceived(int place)
    {
        if (place != current) return;
        holder.ScaleTo(0.6f, 1, 0.4f, Ease.OutBack);
        ShowCard();
    }
}
