/*
 * Shows a chest that is locked or hatching, and offers the ways to open it: start it, unlock it
 * beside another for a video, shorten its time with videos, or spend cash or keys. Init sets the
 * chest and its niche and must come before the popup is shown, as the other methods read both.
 * While it is shown, SetPopupData runs at a fixed interval and at each change of the slots; it
 * fetches the chest again, closes the popup if that is gone or ready, and sets texts and buttons.
 * OnFrame keeps the window beside or above a twin of the niche.
 */
using System.Globalization;
using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// A chest that isn't ready: what it holds, how long it takes, and the ways to get at it. It stands over its niche, and beside it
/// where a wide window has room for that.
/// </summary>
sealed class ChestPopupView : PremiumChestInfoViewBase
{
    const float AboveNiches = 46, BesideNiche = 60, RibbonBeyond = 36;

    readonly Image ChestIcon;
    readonly Node m_DownArrow;
    readonly float middle;
    readonly Label lobbyName, ChestDescription, m_UnlockTakes, note;
    readonly ProgressBar bar;
    readonly Badge keyText = new("", counts: true) { X = -16, Y = -8 };
    readonly PushButton
        HatchButton = new PrimaryButton("HatchButton", "_Start unlocking"),
        ParallelUnlockBtn = new PrimaryButton("ParallelUnlockBtn", "_Unlock too") { Sign = MaterialIconKind.Video },
        WatchAD = new PrimaryButton("WatchAD") { Sign = MaterialIconKind.Video },
        OpenNow = new SecondaryButton("OpenNow", "_Open now"),
        BtnKey = new QuietButton("BtnKey", "_Use keys") { Picture = "key" };
    GachaChest mChest = null!;
    ChestElement niche = null!;
    ChestElement? slotCopy;
    /// <summary>
    /// The price drawn last; -1 stands for none yet, so the first pass of SetPopupData draws it.
    /// </summary>
    int price = -1;
    bool isHintShown;
    (int Videos, bool VideoOpens)? logged;

    public ChestPopupView() : base("ChestPopup", stageHeight: 288)
    {
        ChestIcon = Stage.Lit(null, 260, 144, x: -252);
        Label Say(string name, TextStyle style, SKColor color, float y) =>
            Stage.Add(new Label(name) { Style = style, Color = color, Place = Place.Box(324, y - 40, 470, 80) });
        lobbyName = Say("LobbyName", Letter.SmallBody, Palette.OnFestive, 56);
        ChestDescription = Say("ChestDescription", Letter.ScreenTitle.At(62), Palette.Ivory, 124);
        m_UnlockTakes = Say("UnlockTakes", Letter.SmallBody, Palette.OnFestive, 238);
        Stage.Add(bar = new ProgressBar { Place = Place.Box(324, 178, 460, 26) });

        Window.Body.Add(new ButtonRow(BtnKey, OpenNow) { Place = Place.TopWide(0, 120) });
        BtnKey.Add(keyText);
        foreach (var main in (PushButton[])[HatchButton, ParallelUnlockBtn, WatchAD]) Window.Body.Add(main).Place = Place.TopWide(0, 136);
        Window.Body.Add(note = new Label("Note")
        {
            Style = Letter.SmallBody.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(0, 44),
        });
        Window.Add(m_DownArrow = new Pointer { Place = Place.Bottom(0, -16, 80, 34) });
        // The height at which the window was built. OnFrame moves the window and needs this again
        // in each frame.
        middle = Window.Y;

        HatchButton.Clicked.Add(this, () => System.AskForHatchingFromServer(adShow: false));
        ParallelUnlockBtn.Clicked.Add(this, () => System.WatchAdForParallelUnlock());
        WatchAD.Clicked.Add(this, () => System.AskToReduceTimeOfSlotChest());
        // mChest is read at the click, so this acts on the chest as SetPopupData last found it.
        OpenNow.Clicked.Add(this, () => System.AskToOpenChest(mChest));
        BtnKey.Clicked.Add(this, () => ViewManager.GetView<ChestKeyView>()!.SetUI(mChest.Rules.requiredUnlockKey));
    }

    bool IsLocked => mChest.InState(ChestState.LOCKED);
    bool IsFirst => mChest.pSlot.isFtue == 1;

    /// <summary>A twin of the niche stands above the veil, with its clock.</summary>
    public void Init(GachaChest chest, ChestElement element)
    {
        mChest = chest;
        niche = element;
        logged = null;
        // A ChestElement's index is fixed when it is made, so each opening needs a new twin, and
        // the old one has to go or both would stand here.
        slotCopy?.Destroy();
        Add(slotCopy = new ChestElement("Lifted", niche.SlotIndex) { TakesTouches = false });
        var rules = chest.Rules;
        // The rules of a won chest are put into the form that chests on sale have, which the
        // shared base view works with. This has to come before SetUI.
        rewardProperty = new()
        {
            name = $"{chest.ChestType}",
            property =
            {
                cardCountRange = rules.cardCountRange,
                currencyReward = rules.currencyReward,
                guaranteedCards = rules.guaranteedCards,
            },
        };
        SetUI();
        ViewManager.Show(this);
    }

    /// <summary>
    /// Once set, the hint stays on through calls for other slots, until ClosePanelIfFTUENotActive
    /// clears it.
    /// </summary>
    public void ShowFTUEMessageIfNeeded(Slot slot) => isHintShown |= slot.isFtue == 1;

    /// <summary>False if the first chest's hint had to be taken away.</summary>
    public bool ClosePanelIfFTUENotActive()
    {
        // Asking also clears the hint: after a hint the first call gives false and the next one
        // true.
        var wasShown = isHintShown;
        isHintShown = false;
        return !wasShown;
    }

    public override void Hide()
    {
        ClosePanelIfFTUENotActive();
        // The question about keys concerns this chest, so it must not outlive the popup.
        ViewManager.Hide<ChestKeyView>();
        base.Hide();
    }

    protected override void SetUI()
    {
        base.SetUI();
        ChestIcon.Picture = UIGachaChestType.PictureOf(mChest.ChestType);
        keyText.Text = $"{GameManager.Instance.dataManager.GetKey():00}";
        lobbyName.Text = IsFirst ? "_Your first chest" : Phrase.Of("_Won at {0}", Phrase.Say(GetLobbyName()));
    }

    protected override void OnShow()
    {
        // Comes first because the two reports below depend on which buttons it has made active.
        SetPopupData();
        Every(GachaUtils.CHEST_UPDATE_INTERVAL, SetPopupData);
        Service.Events.ChestSlotsUpdateEventHandler.AddWhileShown(this, SetPopupData);
        Sound_handler.Instance.Play_GachaChestPopupOpenSound();
        Service.IsFtueSlotSelected = IsFirst;
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_CHEST, true);
        var reports = GameManager.Instance.firebaseManager;
        if (WatchAD.Active) reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.ChestTimeSkip);
        if (ParallelUnlockBtn.Active) reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.ParallelChestUnlock);
    }

    protected override void OnHide()
    {
        CancelAll();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_CHEST, false);
    }

    // It follows its niche through every size of the window.
    protected override void OnFrame(float time)
    {
        // The quotient gives the twin the niche's size on screen, whatever the scale of this view:
        // 0.6 for the niche and 1.2 here make a zoom of 0.5.
        slotCopy!.Zoom = niche.CanvasScale / CanvasScale;
        slotCopy.CanvasPosition = niche.CanvasPosition;
        Window.Zooms = WideCanvas.Growth(App.Width, App.Height) > 1;
        // StandAbove may have moved the window in the last frame, and StandBeside measures the
        // pointer's height from this one.
        Window.Y = middle;
        Window.FitWindow();
        // The distance between the two middles when they stand side by side. With both zooms at 1
        // and a window 900 wide it is 123 + 60 + 450 = 633.
        var away = slotCopy.Zoom * slotCopy.Width / 2 + BesideNiche + Window.Zoom * Window.Width / 2;
        // Beside the slot, the pointer sits on the window's edge at the slot's height, so that
        // height has to fall within the window less its padding.
        var reaches = Window.Zooms && Math.Abs(slotCopy.Y - middle) < Window.Zoom * (Window.Height / 2 - Popup.Padding);
        // The right side is tried first, then the left; standing above is what remains when
        // neither has room.
        if (reaches && Math.Abs(slotCopy.X + away) <= Beyond) StandBeside(slotCopy, away);
        else if (reaches && Math.Abs(slotCopy.X - away) <= Beyond) StandBeside(slotCopy, -away);
        else StandAbove(slotCopy);
        base.OnFrame(time);
    }

    // How far from the middle the popup can stand.
    float Beyond => (Width - Window.Zoom * (Window.Width + 2 * RibbonBeyond)) / 2;

    void StandAbove(Node slot)
    {
        Window.X = Window.Zooms ? Math.Clamp(slot.X, -Beyond, Beyond) : 0;
        // Leaves 46 between the slot's upper edge and the window's lower one: a slot at -400 and a
        // window 800 high, both at zoom 1, give -400 + 160 + 46 + 400 = 206.
        Window.Y = slot.Y + slot.Zoom * slot.Height / 2 + AboveNiches + Window.Zoom * Window.Height / 2;
        m_DownArrow.Rotation = 0;
        // Divided by the zoom because the pointer is placed in the window's own units: a slot 300
        // to the side at zoom 0.75 gives 400, which is held at 364.
        m_DownArrow.Place = Place.Bottom(Math.Clamp((slot.X - Window.X) / Window.Zoom, -364, 364), -16, 80, 34);
    }

    void StandBeside(Node slot, float away)
    {
        var isRight = away > 0;
        Window.X = slot.X + away;
        // The same change into the window's units as in StandAbove, here for the height.
        var height = (slot.Y - Window.Y) / Window.Zoom;
        m_DownArrow.Rotation = isRight ? -90 : 90;
        m_DownArrow.Place = isRight ? Place.Left(-16, height, 80, 34) : Place.Right(16, height, 80, 34);
    }

    void SetPopupData()
    {
        var chest = Service.GetChestInSlot(mChest.UID);
        // The chest may have been opened or become ready since the last pass, and then this popup
        // has nothing left to offer.
        if (chest == null || chest.CanOpenChest())
        {
            Hide();
            return;
        }
        mChest = chest;
        var left = chest.ChestHatchingTime;
        ChestDescription.Text = GachaUtils.GetTimeFormat(left, full: !IsLocked);
        bar.Active = !IsLocked;
        // The part of the time that has passed: with 1 hour left of 4 it is 0.75.
        bar.Share = MathF.Round(1 - (float)(left / chest.WholeTime), 3);
        m_UnlockTakes.Text = IsLocked
            ? "_until it opens, once started"
            : Phrase.Of("_Takes {0} to unlock", GachaUtils.GetTimeFormat(chest.WholeTime, full: false));
        // A locked chest has no bar, so the line moves up into its place.
        m_UnlockTakes.Place = Place.Box(324, IsLocked ? 154 : 198, 470, 80);
        if (price != chest.OpeningCost)
        {
            price = chest.OpeningCost;
            OpenNow.ShowPrice("cash", $"{price}");
        }
        SetPopupDataButtonState();
        WatchAdsButtonStatus();
    }

    void SetPopupDataButtonState()
    {
        var unlocking = Service.GetHachingChestCount();
        var isFull = unlocking >= Service.pParallelChestUnlockCount;
        // With a limit of 2, no chest hatching leaves the plain start button, one asks for a
        // video, and two leave just the note. With a limit of 3, the third chest asks for a video
        // as well.
        var needsVideo = IsLocked && (unlocking == 1 || (unlocking > 1 && !isFull));
        var isUsedUp = needsVideo && !GachaService.HasSecondChestLeft;
        HatchButton.Active = IsLocked && unlocking == 0;
        ParallelUnlockBtn.Active = needsVideo && !isUsedUp;
        // A locked chest has the note when it can't be started; one that hatches has it while the
        // first chest's hint is on.
        note.Active = IsLocked ? isFull || isUsedUp : isHintShown;
        note.Text = IsLocked ? "_No more chests can unlock just now." : "_This one takes only a moment.";
    }

    void WatchAdsButtonStatus()
    {
        var videos = mChest.Rules.watchAds;
        var watched = mChest.pSlot.watchedAdsCount;
        var left = mChest.ChestHatchingTime;
        var cut = mChest.TimeForVideo;
        // With an adCount of 3, the button is there for 0, 1 and 2 watched videos and gone at 3.
        WatchAD.Active = !IsLocked && !IsFirst && watched < videos.adCount;
        SetWatchButtonTime(cut, left);
        // This runs at every pass, so the log is written when the count of videos changes or when
        // one video becomes enough to open the chest, and not each time.
        if (IsLocked || logged == (watched, cut >= left)) return;
        logged = (watched, cut >= left);
        App.Log.Info($"{mChest.State} user count {watched} total {videos.adCount} ");
        App.Log.Info($" Ads Time {cut.TotalSeconds} :: Total Time {left.TotalSeconds}");
    }

    void SetWatchButtonTime(TimeSpan cut, TimeSpan left)
    {
        // A video worth at least the time left opens the chest. Otherwise 90 minutes read as 1.5
        // Hrs, while exactly 60 stay 60m, since the hours must be above 1.
        if (cut >= left) WatchAD.Text = "_Open now";
        else if (cut.TotalHours > 1) WatchAD.Text = Phrase.Of("_Skip {0} Hrs", Short(cut.TotalHours));
        else WatchAD.Text = Phrase.Of("_Skip {0}m", Short(cut.TotalMinutes));
    }

    /// <summary>
    /// The invariant culture keeps the point in 1.5 the same in every language.
    /// </summary>
    static string Short(double time) => time.ToString("0.#", CultureInfo.InvariantCulture);

    string GetLobbyName() => mChest.pSlot.isVipLobby > 0 ? "VIP" : GachaUtils.LobbyName(mChest.pSlot.lobbyId);

    sealed class Pointer() : Node("DownArrow")
    {
        protected override void Draw(Painter painter)
        {
            using var builder = new SKPathBuilder();
            // The tip is at the far end of the height, so the triangle points down at rotation 0,
            // and StandBeside turns it by 90 degrees to either side.
            builder.AddPoly([new(0, 0), new(Width, 0), new(Width / 2, Height)], close: true);
            using var path = builder.Detach();
            painter.Shape(path, Palette.PopoverBottom);
        }
    }
}
