/*
 * Asks after certain wins whether the player wants to rate the game, and holds back the result
 * until there is an answer. The caller checks IsDue, then calls ShowRateUs, which hides the result
 * and pops up the question. Both answers end in OnClickRateNo, which shows the result and destroys
 * this node, so an instance serves for one question.
 */
namespace Strivane.Game;

/// <summary>The older matches' question after every few wins, before their result shows: whether to rate the game now.</summary>
public sealed class RateUs : Node
{
    const string DoneKey = "IsRateNowDone", GamesKey = "GameOverCount", FrequencyKey = "rateusFrequency";
    const float ZoomTime = 0.3f, StoreDelay = 1;

    readonly Node panelRateNow, result;

    /// <param name="result">What its screen shows when it has done.</param>
    public RateUs(Node result) : base("RateUs")
    {
        this.result = result;
        Add(panelRateNow = new Node("PanelRateNow") { Active = false });
        var popup = panelRateNow.Add(new Popup("BG", "_Rate Strivane", Popup.Question, close: false));
        popup.Body.Add(new Stars("Stars", 5, 5, 112));
        popup.Say("_Do you like the game?");
        var btnNo = new QuietButton("BtnNo", "_Not now");
        var btnYes = new PrimaryButton("BtnYes", "_Yes");
        popup.Body.Add(new ButtonRow(btnNo, btnYes));
        btnNo.Clicked.Add(this, OnClickRateNo);
        btnYes.Clicked.Add(this, OnClickRateYes);
    }

    /// <summary>Whether a win that has just been counted is one after which to ask.</summary>
    public static bool IsDue
    {
        get
        {
            var settings = App.Current.Settings;
            var games = settings.GetInt(GamesKey);
            var frequency = settings.GetInt(FrequencyKey);
            // With a frequency of 5, wins 5 and 10 are due and 7 is not, as 7 % 5 = 2. A frequency
            // of 0 would divide by zero, so the count itself must then be 0. Once DoneKey is set,
            // nothing is due.
            return settings.GetInt(DoneKey) == 0 && (frequency == 0 ? games : games % frequency) == 0;
        }
    }

    public void ShowRateUs()
    {
        result.Active = false;
        panelRateNow.Active = true;
        panelRateNow.PopIn(ZoomTime);
    }

    public void SetGameOverPanel() => result.Active = true;

    public void OnClickRateNo()
    {
        SetGameOverPanel();
        // No second tap may start this again while the question zooms out, since the node is
        // destroyed at the end.
        panelRateNow.TakesTouches = false;
        panelRateNow.PopOut(ZoomTime).Then(Destroy);
    }

    public void OnClickRateYes()
    {
        // Blocked at once and not after the delay; a second tap within that second would open the
        // store twice.
        panelRateNow.TakesTouches = false;
        After(StoreDelay, () =>
        {
            // Stored on a yes alone, so a player who declines is asked again at the next due win.
            App.Settings.Set(DoneKey, 1);
            StarRateUs.OnStoreLink();
            GameManager.Instance.toastMsg.ShowToast(Constant.strRating);
            OnClickRateNo();
        });
    }

    [Preview("rating-older")]
    static Node Preview()
    {
        var root = new Background();
        var question = root.Add(new RateUs(new()));
        root.After(0, question.ShowRateUs);
        return root;
    }
}
