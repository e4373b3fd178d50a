/*
 * Plays a search whose outcome is already settled, then opens the match. Showing the panel starts
 * the clock; at a set tick SelectBotAndSetUI presents the manager's chosen opponent,
 * StartCoinAnimation follows, and StartMatch activates stateMain and destroys the panel. Until the
 * opponent is found, the player can go back to the intro scene.
 */
namespace Strivane.Game.Modes.Offline;

/// <summary>The search before the first match. It always finds an opponent after the same time, and there is no entry fee.</summary>
public sealed class FTUESearchingPlayerPanel : Node, ITakesBack
{
    /// <summary>
    /// The clock starts at 40 and the opponent is found at 31, so after about nine seconds.
    /// </summary>
    const int Length = 40, STOP_TIMER = 31;
    const float UntilCoins = 1, UntilMatch = 2;

    readonly TutorialMatchManager manager;
    readonly VersusView versus;
    readonly SearchClock timer;
    readonly SearchCancel cancel;
    bool isPaid;

    public FTUESearchingPlayerPanel(TutorialMatchManager manager) : base("FTUESearchingPlayerPanel")
    {
        this.manager = manager;
        Add(new Background());
        Add(versus = new VersusView { Title = "_Looking for an opponent", Subtitle = "_Your first match opens the way to all others" });
        versus.Waiting.Add(timer = new SearchClock { Format = static left => $"00.{left:00}" });
        versus.Foot.Add(cancel = new SearchCancel());
        versus.Foot.Add(new SoundSwitches()).Unmuted.Add(this, OnUnmuted);
        versus.Foot.Add(new Label("Goal", "_You play white. Pocket all six, and the red queen before the last.")
        {
            Style = Letter.Tip.Centered.Wrapped,
            Color = Palette.Muted,
            Place = Place.Bottom(0, 74, 1000, 96),
        });
        cancel.btnBack.Clicked.Add(this, BtnBackPress);
        timer.Ticked.Add(this, OnTick);
    }

    static Sound_handler Sounds => Sound_handler.Instance;

    public void BtnBackPress()
    {
        // Stopped first, so that no later tick can find an opponent while the scene is being left.
        timer.Stop();
        cancel.Withdraw();
        Sounds.stopSearchingSpin();
        LoadingScreenManager.LoadScene("IntroScene");
    }

    public void SelectBotAndSetUI()
    {
        // Stops the clock itself, because a preview also calls this directly, before the tick is
        // due. From here on the cancel button is withdrawn, so the match will follow.
        timer.Stop();
        cancel.Withdraw();
        versus.Title = "_Opponent found";
        versus.Meet(manager.SelectedBot.AsContender(), iBegin: true);
        After(UntilCoins, StartCoinAnimation);
    }

    public void StartCoinAnimation()
    {
        isPaid = true;
        Sounds.stopSearchingSpin();
        versus.PayIn();
        After(UntilMatch, StartMatch);
    }

    public void StartMatch()
    {
        // The match is activated before the panel that covers the wait goes away.
        manager.stateMain.Active = true;
        Destroy();
    }

    void ITakesBack.OnClickBack()
    {
        // Once the button is gone, the back key just shows a toast that it is blocked.
        if (cancel.btnBack.Visible) BtnBackPress();
        else GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
    }

    protected override void OnShow()
    {
        Sounds.playSearchingSpin();
        versus.Seat(TutorialMatchManager.SetupPlayerUI(), entry: 0, Lessons.FirstPrize);
        cancel.Open(SearchClock.BackTime);
        timer.Start(Length);
        GameManager.Instance.firebaseManager.FireGachaFTUE(FirebaseConstants.keyGachaFtueMatch);
    }

    /// <summary>
    /// Unlike Sounds, this lookup copes with there being no sound handler when the panel is hidden.
    /// </summary>
    protected override void OnHide() => App.Find<Sound_handler>()?.stopSearchingSpin();

    void OnTick(int _)
    {
        if (timer.Left == STOP_TIMER) SelectBotAndSetUI();
    }

    void OnUnmuted()
    {
        // Until the coins go in, the search sound is the one due, even in the second after the
        // opponent is found.
        if (isPaid) Sounds.Play_CoinsCollectSound();
        else Sounds.playSearchingSpin();
    }
}
