using Material.Icons;
using SkiaSharp;
using static Strivane.Game.RewardLook;

namespace Strivane.Game;

/// <summary>A chest that isn't ready: what it holds, how long it takes, and the ways to get at it. It stands over its niche.</summary>
sealed class ChestPopupView : Dialog
{
    const float AboveNiches = 46;

    readonly GachaSystem system;
    readonly ChestElement niche, lifted;
    readonly Node tail;
    readonly Label time, takes, note;
    readonly ProgressBar bar;
    readonly PushButton
        hatchButton = new PrimaryButton("HatchButton", "_Start unlocking"),
        parallelUnlockBtn = new PrimaryButton("ParallelUnlockBtn", "_Unlock too") { Sign = MaterialIconKind.Video },
        watchAD = new PrimaryButton("WatchAD") { Sign = MaterialIconKind.Video },
        openNow = new SecondaryButton("OpenNow", "_Open now"),
        btnKey = new QuietButton("BtnKey", "_Use keys") { Picture = "key" };
    GachaChest mChest;
    int price = -1;

    public ChestPopupView(GachaSystem system, GachaChest chest, ChestElement niche) : base("ChestPopup", UIGachaChestType.TitleOf($"{chest.ChestType}"))
    {
        (this.system, mChest, this.niche, Window.Body.Gap) = (system, chest, niche, 26);
        var stage = Window.Body.Add(RewardLook.Stage(Place.TopWide(0, 288)));
        stage.Lit(UIGachaChestType.PictureOf(chest.ChestType), 260, 144, x: -252);
        Label Say(string name, TextStyle style, SKColor color, float y) =>
            stage.Add(new Label(name) { Style = style, Color = color, Place = Place.Box(324, y - 40, 470, 80) });
        Say("LobbyName", Letter.SmallBody, Palette.OnFestive, 56).Text = chest.pSlot.isFtue == 1 ? "_Your first chest" : Term("_Won at {0}", GetLobbyName());
        time = Say("ChestDescription", Letter.ScreenTitle.At(62), Palette.Ivory, 124);
        takes = Say("UnlockTakes", Letter.SmallBody, Palette.OnFestive, 238);
        stage.Add(bar = new ProgressBar { Place = Place.Box(324, 178, 460, 26) });
        Window.Body.Add(new ChestRewardRows(chest.Rules));
        Window.Body.Add(new ButtonRow(btnKey, openNow) { Place = Place.TopWide(0, 120) });
        btnKey.Add(new Badge($"{GameManager.Instance.dataManager.GetKey():00}", counts: true) { X = -16, Y = -8 });
        foreach (var main in (PushButton[])[hatchButton, parallelUnlockBtn, watchAD]) Window.Body.Add(main).Place = Place.TopWide(0, 136);
        Window.Body.Add(note = new Label("Note") { Style = Letter.SmallBody.Centered, Color = Palette.Muted, Place = Place.TopWide(0, 44) });
        Window.Add(tail = new Pointer { Place = Place.Bottom(0, -16, 80, 34) });
        Add(lifted = new ChestElement("Lifted", niche.SlotIndex) { TakesTouches = false });

        Outside.Add(this, Close);
        hatchButton.Clicked.Add(this, () => system.AskForHatchingFromServer(mChest));
        parallelUnlockBtn.Clicked.Add(this, () => system.WatchAdForParallelUnlock(mChest));
        watchAD.Clicked.Add(this, () => system.AskToReduceTimeOfSlotChest(mChest));
        openNow.Clicked.Add(this, () => system.AskToOpenChest(mChest));
        btnKey.Clicked.Add(this, () => system.Add(new ChestKeyView(system, mChest)));
    }

    static GachaService Service => GachaService.Instance;

    protected override void OnShow()
    {
        base.OnShow();
        SetPopupData();
        Every(0.25f, SetPopupData);
        Service.Events.ChestSlotsUpdateEventHandler.Add(this, SetPopupData);
        Sound_handler.Instance.Play_GachaChestPopupOpenSound();
        Service.IsFtueSlotSelected = mChest.pSlot.isFtue == 1;
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_CHEST, true);
        var reports = GameManager.Instance.firebaseManager;
        if (watchAD.Active) reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.ChestTimeSkip);
        if (parallelUnlockBtn.Active) reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.ParallelChestUnlock);
    }

    protected override void OnHide() => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_CHEST, false);

    // It follows its niche through every size of the window.
    protected override void OnFrame(float seconds)
    {
        lifted.CanvasPosition = niche.CanvasPosition;
        Window.Y = lifted.Y + lifted.Height / 2 + AboveNiches + Window.Height / 2;
        tail.X = Math.Clamp(lifted.X, -364, 364);
    }

    void SetPopupData()
    {
        if (Service.GetChestInSlot(mChest.UID) is not { State: not ChestState.READY } chest)
        {
            Close();
            return;
        }
        var (isLocked, unlocking, left) = ((mChest = chest).State == ChestState.LOCKED, Service.GetHachingChestCount(), chest.ChestHatchingTime);
        var isFull = unlocking >= Service.pParallelChestUnlockCount;
        (time.Text, bar.Active, bar.Share) = (GachaUtils.GetTimeFormat(left, full: !isLocked), !isLocked, MathF.Round(1 - (float)(left / chest.WholeTime), 3));
        takes.Text = isLocked ? "_until it opens, once started" : Term("_Takes {0} to unlock", GachaUtils.GetTimeFormat(chest.WholeTime, full: false));
        takes.Place = Place.Box(324, isLocked ? 154 : 198, 470, 80);
        if (price != chest.OpeningCost) openNow.ShowPrice("cash", $"{price = chest.OpeningCost}");
        (hatchButton.Active, parallelUnlockBtn.Active) = (isLocked && unlocking == 0, isLocked && unlocking > 0 && !isFull);
        watchAD.Active = !isLocked && chest.pSlot.isFtue == 0 && chest.pSlot.watchedAdsCount < chest.Rules.watchAds.adCount;
        watchAD.Text = SkipText(TimeSpan.FromMilliseconds(chest.Rules.watchAds.reduceTime), left);
        note.Active = isLocked ? isFull : chest.pSlot.isFtue == 1;
        note.Text = isLocked ? "_No more chests can unlock just now." : "_This one takes only a moment.";
    }

    static string SkipText(TimeSpan cut, TimeSpan left) =>
        cut >= left ? "_Open now" : cut.TotalHours > 1 ? Term("_Skip {0} Hrs", cut.TotalHours) : Term("_Skip {0}m", cut.TotalMinutes);

    string GetLobbyName() => mChest.pSlot.isVipLobby > 0
        ? "VIP"
        : GameManager.Instance.dataManager.onlineLobbyRoot.d.values.ElementAtOrDefault(Math.Max(0, mChest.pSlot.lobbyId - 1))?.name ?? "";

    sealed class Pointer() : Node("DownArrow")
    {
        protected override void Draw(Painter painter)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([new(0, 0), new(Width, 0), new(Width / 2, Height)], close: true);
            using var path = builder.Detach();
            painter.Shape(path, Palette.PopoverBottom);
        }
    }
}
