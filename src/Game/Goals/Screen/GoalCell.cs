/*
 * Shows one goal and turns taps into calls through GoalService. GoalManager hands it a goal by
 * SetData, which fills the parts and runs the bar; when the bar ends, EndProgress opens the cell
 * to taps and, for a reached goal, brings out the collect button. A tap that calls the server
 * turns the spinner on, and the cell then waits until GoalManager gives it a goal or resets the
 * loading. The running bar and the spinner are the two states that block taps, so each path that
 * sets one must lead to its end.
 */
using System.Numerics;
using Material.Icons;

namespace Strivane.Game.GOALS;

/// <summary>One goal: what it asks and pays, how far it has come, and the one thing that can be done about it.</summary>
public sealed class GoalCell : Node
{
    /// <summary>The height for which its parts are drawn; in a higher one they stand in the middle.</summary>
    public const float Drawn = 240;

    /// <summary>
    /// SlideTime must stay below GoalManager's Beat of 1 s, since the goal is exchanged one beat
    /// after the slide out begins.
    /// </summary>
    const float DrawDelay = 0.2f, SlideTime = 0.6f, SlideWay = 1080, FlipTime = 0.25f;

    readonly ReplaceGoalUIPopup replaceGoalUIPopup;
    readonly Surface content = new("Content");
    readonly Node inside = new("Inside") { Place = Place.Fill().Amid(0, Drawn) };
    readonly Image iconImage = new("Icon") { Place = Place.At(0, 0, 148, 148) };
    readonly Image starImage = new("Star") { Picture = "star-full" };
    readonly Image cashOrcoinImage = new("Money");
    readonly Spinner loadingScreen = new("Loading") { Scale = 0.6f, Active = false };
    readonly Disc checkImage = GoalLook.Check(56);
    readonly Label iconText = new("Name") { Style = Letter.Rank, Color = Palette.Ivory, Place = Place.Fill(248, 28, 132, 156) };
    readonly Label progressTxt = new("Count") { Style = Letter.Segment, Place = Place.Box(584, 100, 134, 40) };
    readonly ProgressBar progressImage = new() { Place = Place.Box(248, 106, 320, 28) };
    readonly Figure starCountTxt, coinorCashCountTxt;
    readonly Button replaceButton = new("BtnReplace") { Place = Place.TopRight(-56, -56, 64, 64), Active = false };
    readonly PushButton collectButton = new SecondaryButton("BtnCollect", "_Collect");
    readonly Dictionary<BUTTON_TYPE, PushButton> buttons;
    readonly RewardVideo video = new("ButtonHandler :  ");
    Tween? progress;
    /// <summary>
    /// Set by UpdateUI and ShowPaid, cleared by EndProgress and OnHide; while it is set,
    /// OnButtonClick and ReplaceGoal do nothing.
    /// </summary>
    bool isAnimRunning;

    public GoalCell(string name, ReplaceGoalUIPopup popup) : base(name)
    {
        replaceGoalUIPopup = popup;
        Place = Place.TopWide(0, Drawn, 40);
        Add(video);
        Add(content).Add(inside);
        var frame = inside.Add(new Box("Frame") { Fill = Palette.Well.Fade(0.6f), Radius = 24, Place = Place.Box(24, 24, 192, 192) });
        frame.Add(iconImage);
        frame.Add(loadingScreen);
        frame.Add(checkImage).Place = Place.Box(136, 136, 56, 56);
        starCountTxt = new("Stars", starImage, 48, Letter.PlayerName, Palette.Ivory) { Place = Place.Box(248, 158, 0, 52).Around(0, 0.5f) };
        coinorCashCountTxt = new("Reward", cashOrcoinImage, 48, Letter.PlayerName, Palette.Coins)
        {
            Place = Place.Box(366, 158, 0, 52).Around(0, 0.5f),
        };
        Node[] parts = [iconText, progressImage, progressTxt, starCountTxt, coinorCashCountTxt, replaceButton];
        foreach (var part in parts) inside.Add(part);
        replaceButton.Add(new Disc("Disc", MaterialIconKind.Autorenew, 64, 40, Palette.Well) { Color = Palette.Muted });
        replaceButton.Clicked.Add(this, ReplaceGoal);

        // There is one button for each kind the cell handles, and SetButtonUI shows at most the
        // one that matches Kind.
        buttons = new()
        {
            [BUTTON_TYPE.PLAY] = new QuietButton("BtnPlay", "_Play"),
            [BUTTON_TYPE.LOGIN] = new QuietButton("BtnLogin", "_Sign in"),
            [BUTTON_TYPE.UPGRADE] = new QuietButton("BtnUpgrade", "_Upgrade"),
            [BUTTON_TYPE.WATCH] = new QuietButton("BtnWatch", "_Watch") { Sign = MaterialIconKind.Video },
            [BUTTON_TYPE.COLLECT] = collectButton,
        };
        foreach (var button in buttons.Values)
        {
            // The collect button stands at half of the drawn height of 240. The others sit lower,
            // beneath the replace button, which is hidden once a goal is reached.
            inside.Add(button).Place = Place.TopRight(-146, button == collectButton ? -120 : -168, 244, 96);
            button.Active = false;
            button.Clicked.Add(this, OnButtonClick);
        }
        collectButton.Add(new Shine());
    }

    public Goal goalData { get; private set; } = new();

    /// <summary>It waits for the server, and takes no tap meanwhile.</summary>
    public bool IsLoading => loadingScreen.Active;

    static GoalService Service => GoalService.Instance;
    static FirebaseManager Reports => GameManager.Instance.firebaseManager;
    /// <summary>
    /// Being reached outweighs the redirect: a video goal at 1 of 1 gives COLLECT, at 0 of 1
    /// whatever its redirect maps to.
    /// </summary>
    BUTTON_TYPE Kind => goalData.IsFinished ? BUTTON_TYPE.COLLECT : NavigationHandler.GetButtonType(goalData.redirect);

    public Vector2 CoinOrCashPostion() => cashOrcoinImage.CanvasPosition;
    public Vector2 StarPostion() => starImage.CanvasPosition;

    /// <summary>Whether it shows this goal, as far as the goal has come now.</summary>
    public bool Shows(Goal goal) => !IsLoading && goalData.id == goal.id && goalData.targetAchieved == goal.targetAchieved;

    /// <summary>
    /// This also ends the waiting and starts the bar from nothing, so GoalManager first asks Shows
    /// whether it is needed.
    /// </summary>
    public void SetData(Goal goal)
    {
        goalData = goal;
        UpdateUI();
    }

    public void UpdateUI()
    {
        // Taps are blocked from here until EndProgress, so a reached goal can't be collected
        // before its bar is full.
        isAnimRunning = true;
        iconText.Text = GoalLook.NameOf(goalData);
        iconImage.Picture = GoalLook.GetGoalIconForList(goalData.icon);
        starCountTxt.Text = $"{goalData.star}";
        coinorCashCountTxt.Text = Constant.ViewFormatPrize(goalData.reward.value);
        cashOrcoinImage.Picture = goalData.reward.Picture;
        coinorCashCountTxt.Color = RewardLook.ColorOf(goalData.reward.IsCash);
        progressTxt.Text = "";
        progressImage.Share = 0;
        SetButtonUI(isforAnimation: false);
        ResetLoading();
        // An earlier run must stop first, or two runs would write to the same bar and count.
        progress?.Stop();
        progress = GoalLook.AnimateProgress(goalData, progressImage, progressTxt, DrawDelay).Then(EndProgress);
    }

    public void ShowLoading(bool isLoading)
    {
        loadingScreen.Active = isLoading;
        iconImage.Active = !isLoading;
    }
    public void ResetLoading() => ShowLoading(false);

    /// <summary>Its reward is paid: it takes no tap until it has another goal.</summary>
    public void ShowPaid()
    {
        // The spinner goes, but the running flag is set with no bar to clear it; the next SetData
        // starts one.
        ResetLoading();
        isAnimRunning = true;
        collectButton.Active = false;
    }

    /// <summary>The goal at this place was replaced: its cell turns over, and all learn whether more may be.</summary>
    public void ShowReplaceUI(int index)
    {
        // Only the cell at that place turns; -1 matches no place and just refreshes the replace
        // button.
        if (index == goalData.index) Count(0, 1, 2 * FlipTime, height => content.ScaleY = height, Ease.OutBack);
        // The goal must be unfinished and allow replacing, and the service must allow it too.
        replaceButton.Active = !goalData.IsFinished && goalData.refresh && Service.IsReplace;
    }

    public void SlideAnimateForRight()
    {
        content.MoveTo(SlideWay, 0, SlideTime, Ease.InBack);
        content.FadeTo(0, SlideTime, Ease.InExpo);
    }

    /// <summary>
    /// Runs after the slide to the right, which left the content faded out. Its end gives back the
    /// back key that GoalManager took away for the exchange.
    /// </summary>
    public void SlideAnimateForLeft()
    {
        content.X = -SlideWay;
        content.FadeTo(1, SlideTime / 2);
        content.MoveTo(0, 0, SlideTime, Ease.OutBack).Then(() => Service.GoalEvents.onEnableEscapeOption.Raise(true));
    }

    public void OnButtonClick()
    {
        if (isAnimRunning || IsLoading || !Needs.Internet()) return;
        if (Kind == BUTTON_TYPE.WATCH) ShowVideo();
        else if (Kind != BUTTON_TYPE.COLLECT) NavigationHandler.SetNavigation(goalData.redirect);
        else
        {
            ShowLoading(true);
            Service.GoalAPI.CollectUserGoals(goalData.index);
        }
    }

    /// <summary>
    /// The popup decides whether the price is met, and the call goes out only if it answers true.
    /// The spinner stays until GoalManager gets the answer.
    /// </summary>
    public void ReplaceGoal()
    {
        if (isAnimRunning || IsLoading || !Needs.Internet()) return;
        replaceGoalUIPopup.ReplaceGoal(goalData, isPaidFor =>
        {
            if (!isPaidFor) return;
            ShowLoading(true);
            Service.GoalAPI.ReplaceUserGoals(goalData.index);
        });
    }

    /// <summary>
    /// Tweens cut off midway would leave the content shifted, faded or flattened, so it is put back
    /// by hand. The bar isn't resumed: on the next show GoalManager turns on the spinner, which
    /// makes Shows false, so SetData starts it afresh.
    /// </summary>
    protected override void OnHide()
    {
        progress?.Stop();
        StopTweens();
        content.StopTweens();
        isAnimRunning = false;
        content.X = 0;
        content.Alpha = 1;
        content.Scale = 1;
    }

    // A goal that is reached shows it only when its bar has got there.
    void SetButtonUI(bool isforAnimation)
    {
        var isReached = goalData.IsFinished && isforAnimation;
        // A goal at 1 of 2 shows its button at once. One at 2 of 2 has the kind COLLECT, but shows
        // no button until the call with isforAnimation true.
        foreach (var (kind, button) in buttons) button.Active = kind == Kind && (isReached || !goalData.IsFinished);
        checkImage.Active = isReached;
        progressTxt.Color = isReached ? Palette.Mint : Palette.Muted;
        content.Fill = isReached ? Palette.PanelChosen : Palette.Panel;
        content.Border = isReached ? Palette.TealLine : (Fill?)null;
        content.BorderWidth = isReached ? 3 : 0;
        ShowReplaceUI(index: -1);
    }

    /// <summary>
    /// An unfinished goal only becomes open to taps here, as its button is already shown.
    /// </summary>
    void EndProgress()
    {
        isAnimRunning = false;
        if (Kind == BUTTON_TYPE.WATCH) Reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.Goals);
        if (!goalData.IsFinished) return;
        SetButtonUI(isforAnimation: true);
        checkImage.Pop();
        collectButton.Alpha = 0.3f;
        collectButton.FadeTo(1, 0.3f);
    }

    void ShowVideo()
    {
        // Nothing more happens while a video runs, or when ClaimAgain returns true for this goal's
        // index.
        if (video.IsRunning || OfflineDataHandler.Instance.ClaimAgain(NetworkConstant.goalWatchads, $"{goalData.index}")) return;
        // The back key is off during the video; both OnWatched and the orElse path turn it on
        // again.
        Service.GoalEvents.onEnableEscapeOption.Raise(false);
        video.Watch(FirebaseConstants.keyGoalsVideoRewardStart, OnWatched, orElse: AllowBack);
    }

    /// <summary>
    /// The spinner blocks a second tap until GoalManager's GoalWatchAds sets the new goal or, on a
    /// null answer, resets the loading.
    /// </summary>
    void OnWatched()
    {
        AllowBack();
        ShowLoading(true);
        Service.GoalAPI.WatchAdsGoals(goalData.index);
    }

    static void AllowBack() => Service.GoalEvents.onEnableEscapeOption.Raise(true);
}
