/*
 * Shows two cards whose buttons call back into FreeChips, which builds the window once, keeps it
 * and reopens it. The constructor only lays the cards out; Refresh reads the connection, the spin
 * and the video ladders and hands each card its state through Offer.Show. The window counts
 * nothing down itself: FreeChips lowers the times each second and calls Refresh while the window
 * is active.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The wheel and the free gift side by side, each with its time or the word that it is ready.</summary>
sealed class FreeRewardsWindow : Dialog
{
    readonly Offer wheel, gift;

    public FreeRewardsWindow(FreeChips hub) : base("FreeRewardsWindow", "_Free rewards")
    {
        Stays = true;
        var cards = Window.Body.Add(new Node("Cards") { Place = Place.TopWide(0, 690) });
        wheel = new Offer("SpinWheel", "wheel", "_Lucky wheel", null, hub.OnClickedSpinWheel);
        gift = new Offer("FreeGift", "gift-box", "_Videos", MaterialIconKind.Video, hub.OnVideoClick);
        cards.Add(wheel).Place = Place.Box(0, 0, 400, 690);
        cards.Add(gift).Place = Place.Box(424, 0, 400, 690);
    }

    /// <summary>
    /// Sets the whole state of both cards from scratch, so it can be called at any time and in any
    /// number. It runs about once a second while the window is open, so keep it cheap.
    /// </summary>
    public void Refresh()
    {
        var isOnline = ThirdParty.Instance.IsInternetAvailable();
        var spins = isOnline && Spins.IsReady;
        var videos = isOnline ? VideoLadder.Ready : 0;
        var spinTime = Spins.IsReady ? null : FreeChips.timer;
        wheel.Show(spins, isMain: spins, spins ? "_Spin" : "_Open", spinTime, Constant.strFreeSpinIconText, 0);

        var hasVideos = videos > 0;
        var videoTime = TimeOfVideos(hasVideos);
        // At most one card gets the main button, and the wheel goes first: with a spin and 2
        // videos ready, the gift keeps the quiet button but still says "_Watch" and counts 2.
        gift.Show(hasVideos, isMain: hasVideos && !spins, hasVideos ? "_Watch" : "_Open", videoTime, Constant.strFreeGiftIconText, videos);
    }

    /// <summary>
    /// How long until the next ladder of videos opens again; null if none rests. Beside one that is ready it says which this is.
    /// </summary>
    static string? TimeOfVideos(bool isOneReady)
    {
        // MinBy gives null when no ladder passes the filter. If coins have 5,330,000 left and cash
        // 9,000,000, coins are chosen, and the currency is named only when a video is ready as
        // well.
        var resting = VideoLadder.Both.Where(static ladder => ladder is { IsOffered: true, IsLocked: false, Waiting: 0, Table.timer: > 0 });
        var next = resting.MinBy(static ladder => ladder.Table.timer);
        if (next == null) return null;
        var time = RewardLook.Clock(next.Table.timer);
        return isOneReady ? Phrase.Of(next.IsCash ? "_Cash in {0}" : "_Coins in {0}", time) : time;
    }

    /// <summary>A card: a stage while it is ready, plain while it waits. The whole of it answers.</summary>
    sealed class Offer : Surface
    {
        readonly Image icon;
        readonly Label state;
        readonly Figure time;
        readonly Badge count;
        readonly PushButton main, other;
        readonly bool turns;
        bool isReady;

        public Offer(string name, Picture picture, string title, Sign? sign, Action open) : base(name)
        {
            Radius = 40;
            // A missing sign also marks the card as the one that turns. Give the wheel a sign and
            // its icon would rattle like the box.
            turns = sign == null;
            Add(icon = new Image("ImgIcon") { Picture = picture, Place = Place.Top(0, -206, 330, 330) });
            this.Line("Title", title, Letter.AccountName, Palette.Ivory, 420);
            state = this.Line("TxtState", "", Letter.Condition, Palette.Mint, 478);
            Add(time = new Figure("TextTimer", MaterialIconKind.ClockOutline, Letter.Condition, Palette.OnPlate)
            {
                Place = Place.Top(0, -478, 0, 40),
            });
            Add(new Button("Card")).Clicked.Add(this, open);
            // Both buttons take the same place and the same action; Show activates exactly one of
            // them, so text has to be set on both.
            main = Add(new PrimaryButton("BtnOpen"));
            other = Add(new QuietButton("BtnOpen"));
            foreach (var button in (PushButton[])[main, other])
            {
                button.Place = Place.BottomWide(88, 116, 28);
                button.Sign = sign;
                button.Clicked.Add(this, open);
            }
            Add(count = new Badge("") { X = -14, Y = -10 });
        }

        /// <summary>
        /// A null in waits puts the word from free where the time would stand. The badge is hidden
        /// when left is 0.
        /// </summary>
        public void Show(bool ready, bool isMain, string action, string? waits, string free, int left)
        {
            isReady = ready;
            main.Active = isMain;
            other.Active = !isMain;
            main.Text = action;
            other.Text = action;
            Fill = ready ? Palette.Festive : Palette.PanelChosen;
            EdgeLight = ready ? Palette.BrassEdge : Palette.PanelLight;
            state.Active = waits == null;
            state.Text = free;
            time.Active = waits != null;
            time.Text = waits ?? "";
            count.Active = left > 0;
            count.Text = $"{left}";
            icon.Alpha = ready ? 1 : 0.75f;
        }

        // The wheel turns, and the box rattles now and then.
        protected override void OnFrame(float time)
        {
            if (!isReady) return;
            if (turns)
            {
                // The parameter hides the field of the same name. Scaling by it keeps the speed
                // free of the frame rate: 18 degrees a second, a full turn in 20 seconds.
                icon.Rotation -= 18 * time;
                return;
            }
            // In each 2.5 seconds the box swings for the first 0.5. The sine then reaches 3π, one
            // and a half swings, and is back at zero, so the box comes to rest without a jump.
            var beat = (float)(App.Time % 2.5);
            icon.Rotation = beat < 0.5f ? 6 * MathF.Sin(beat * 6 * MathF.PI) : 0;
        }
    }
}
