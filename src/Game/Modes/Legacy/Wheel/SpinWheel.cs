/*
 * Turns the wheel to the prize the server has already chosen, whose index lies in Spins.Time. A
 * first spin runs OnSpinClick, SpinTo and RotateWheel, then claims, asks for the next time and
 * shows the won popup. Spinning again goes the other way round: the claim comes first, and the
 * wheel turns only once it has succeeded. The flags isSpinning and spunAgain keep a second spin
 * and the way back shut meanwhile, and Fail and OnHide clear both.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The older wheel, of eight segments. It spins first and claims afterwards. No list of popups holds it.</summary>
public sealed partial class SpinWheel : PriorityPanel
{
    public const int Segments = 8;
    const float rotationTime = 6, outerLightsDelay = 0.2f, innerLightsDelay = 0.1f, WonAfter = 0.8f, Segment = 360f / Segments;
    const int numberOfRotations = 18;

    public Func<float, float> speedCurve = WheelView.SpeedCurve;
    public float stopAtOffset;
    public int stoppedAtIndex = -1;
    /// <summary>
    /// spunAgain is set from the tap on spinning again until that turn ends, and RotateWheel tells
    /// by it that the prize is claimed already.
    /// </summary>
    public bool isSpinning, spunAgain, showSpinAgainBtn;

    readonly Node popUpBg;
    readonly WheelView wheel;
    readonly Node[] innerStars;
    readonly Button btnBack;
    readonly SpinWheelWonPopup wonPopup;
    readonly SpinWheelLockedOverlay lockedOverlay;

    public SpinWheel()
    {
        Name = nameof(SpinWheel);
        State = PriorityPanelState.SpinWheel;
        Add(popUpBg = new Node("PopUpBg") { Place = Place.At(0, 0, App.ColumnWidth, App.ColumnHeight) });
        popUpBg.Add(new SpinWheelRotatingBG { Place = Place.At(0, 0, 1500, 1500) }).Add(new Beams());
        popUpBg.Add(new Ribbon("_Lucky wheel", close: false) { Place = Place.Top(0, -260, 640, 116) });
        var spinner = popUpBg.Add(new Node("Spinner") { Place = Place.At(0, 0, 1000, 1000) });
        spinner.Add(wheel = new WheelView { Name = "WHEEL" });
        var ring = spinner.Add(new Node("StarInner"));
        innerStars = [.. Enumerable.Range(0, Segments).Select(n => ring.Add(InnerStar(n)))];
        var btnSpin = popUpBg.Add(new PrimaryButton("CenterButton", "_Spin")
        {
            Sign = MaterialIconKind.RotateRight,
            Place = Place.At(0, -640, 640, 148),
        });
        popUpBg.Add(btnBack = new IconButton("BtnBack", MaterialIconKind.ArrowLeft) { Place = Place.Box(40, 218, 84, 84) });
        Add(wonPopup = new SpinWheelWonPopup(this));
        Add(lockedOverlay = new SpinWheelLockedOverlay(this));
        btnSpin.Clicked.Add(this, OnSpinClick);
        btnBack.Clicked.Add(this, OnClickBack);
    }

    public static SpinWheel? instance => App.Current.Find<SpinWheel>();

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>A table to try the wheel with.</summary>
    public static SpinWheelItemArray CreateDummyJson() =>
        new() { values = [.. Enumerable.Range(0, Segments).Select(n => new SpinWheelItems { id = n % 2, val = 5 * n })] };

    public void OnSpinClick()
    {
        // Refuses while the wheel is locked, while there is no chosen prize, and while a spin or a
        // claim is under way.
        if (Spins.Time.timer >= 1 || Spins.Time.index < 0 || isSpinning || spunAgain) return;
        SpinTo(Spins.Time.index);
    }

    public void OnSpinAgainBtnClicked()
    {
        if (spunAgain) return;
        // Kept in a local, because AfterClaim asks for a new time, and its answer may replace the
        // index before the wheel is turned.
        var index = Spins.Time.index;
        spunAgain = true;
        wonPopup.Active = false;
        lockedOverlay.Active = false;
        SessionManager.Instance.SpinWheelActionAgain(index, spun =>
        {
            if (spun == null) Fail();
            else
            {
                Data.PlayerProfileData.diamonds = spun.d.diamonds;
                Data.SavePlayerProfile();
                AfterClaim(spun, null);
                // If the wheel was hidden meanwhile, the diamonds are stored all the same and only
                // the turning is left out.
                if (Visible) SpinTo(index);
            }
        });
    }

    public void SetStopAtOffset(int index)
    {
        // An index outside 0 to 7 changes nothing. SpinTo stays inside by passing the remainder.
        if (index is >= 0 and < Segments)
        {
            // Index 3 gives 3 * 45 - 360 = -225, which RotateWheel subtracts.
            stopAtOffset = index * Segment - 360;
            stoppedAtIndex = index;
        }
    }

    public void ShowLockedOverlay() => lockedOverlay.Active = true;

    protected internal override void OnClickBack()
    {
        if (!isSpinning && !spunAgain) Close();
    }

    protected override void OnWake() => LoadSegments(0);

    protected override void OnShow()
    {
        // Starts one screen height away and slides into place.
        popUpBg.Y = App.Height;
        popUpBg.MoveTo(0, 0, 0.3f, Ease.OutCubic);
        showSpinAgainBtn = Spins.Time.spinAgain == 1;
        if (Data.spinWheelActionRoot.d.earned < 0) App.Log.Info("SpinwheelActionRoot.data is null :(");
        wonPopup.Active = false;
        lockedOverlay.Active = Spins.Time.timer > 0;
        btnBack.Active = true;
        Run(OuterLights());
        Run(InnerLights());
    }

    protected override void OnHide()
    {
        // A flag left set would block spinning and going back at the next opening.
        isSpinning = false;
        spunAgain = false;
    }

    static Image InnerStar(int n)
    {
        // Spreads the stars over a circle of radius 178, 45 degrees apart: star 0 lies at (0,
        // 178), star 2 at (178, 0).
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(n * Segment));
        return new($"Star_{n}") { Picture = "sparkle", Place = Place.At(178 * sin, 178 * cos, 64, 64) };
    }

    // The server's table may have more prizes than this wheel has segments. If one of the others is won, it takes a segment's place, so
    // that the wheel stops on what is paid.
    void LoadSegments(int prize)
    {
        var table = Data.spinWheelRoot.d.values;
        var angle = wheel.Angle;
        var shown = table.Take(Segments).ToArray();
        // With 12 prizes, prize 10 takes the place of segment 10 % 8 = 2, which is where SpinTo
        // stops the wheel.
        if (prize >= Segments && prize < table.Count) shown[prize % Segments] = table[prize];
        wheel.LoadWheelitems([.. shown]);
        // Drops the full turns but keeps the position: -6255 becomes -135. Otherwise the next spin
        // would start close to its own goal and hardly turn.
        wheel.Angle = angle % 360;
    }

    void SpinTo(int index)
    {
        LoadSegments(index);
        SetStopAtOffset(index % Segments);
        Run(RotateWheel(index));
    }

    IEnumerable<Wait> RotateWheel(int index)
    {
        isSpinning = true;
        btnBack.Active = false;
        var from = wheel.Angle;
        // For index 3 this is 225 - 6480 = -6255, give or take ten degrees. That is less than half
        // a segment, 22.5, so the prize stays the same.
        var to = App.Random.Next(-10, 10) - stopAtOffset - numberOfRotations * 360;
        var t = 0f;
        while (t < 1)
        {
            yield return Wait.Frame;
            t += App.FrameTime / rotationTime;
            // The last frame can carry t past 1; the limit makes the wheel end exactly at its
            // goal.
            wheel.Angle = float.Lerp(from, to, speedCurve(Math.Min(1, t)));
        }
        btnBack.Active = true;
        // A repeated spin was claimed before it began, so it only shows the prize. A first spin is
        // claimed now.
        if (spunAgain)
        {
            spunAgain = false;
            wonPopup.Active = true;
        }
        else SessionManager.Instance.EmitSpinWheelAction(index, OnClaimed);
    }

    void OnClaimed(SpinWheelActionRoot? spun)
    {
        if (spun == null) Fail();
        else AfterClaim(spun, () => After(WonAfter, () => wonPopup.Active = true));
    }

    // Every claim uses up the server's choice: the timer's answer brings the next one.
    void AfterClaim(SpinWheelActionRoot spun, Action? then)
    {
        showSpinAgainBtn = spun.d.spinAgain == 1;
        SessionManager.Instance.EmitSpinWheelTimeRequest(time =>
        {
            // The new time is taken before the popup is shown, so the next choice is known by
            // then.
            Spins.TakeTime(time);
            then?.Invoke();
        }, isOnPause: true);
    }

    // The call has told the player; he must be able to leave.
    void Fail()
    {
        // A failed claim finds this flag still set, and OnClickBack refuses as long as it is.
        isSpinning = false;
        spunAgain = false;
        lockedOverlay.Active = Spins.Time.timer > 0;
        SessionManager.Instance.EmitSpinWheelTimeRequest(Spins.TakeTime, isOnPause: true);
    }

    IEnumerable<Wait> OuterLights()
    {
        while (true)
        {
            yield return Wait.Seconds(outerLightsDelay);
            wheel.SwapLights();
        }
    }

    IEnumerable<Wait> InnerLights()
    {
        // Has no end of its own: one star is lit at a time, and after star 7 comes star 0.
        for (var lit = 0; ; lit = (lit + 1) % Segments)
        {
            foreach (var (n, star) in innerStars.Index()) star.Active = n == lit;
            yield return Wait.Seconds(innerLightsDelay);
        }
    }
}
