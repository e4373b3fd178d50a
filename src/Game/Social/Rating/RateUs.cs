namespace Strivane.Game;

/// <summary>The older matches' question after every few wins, before their result shows: whether to rate the game now.</summary>
public sealed class RateUs : Node
{
    const string DoneKey = "IsRateNowDone", GamesKey = "GameOverCount", FrequencyKey = "rateusFrequency";
    const float ZoomTime = 0.3f, StoreDelay = 1;

    readonly Node panelRateNow, panelLocal, panelOnline;

    /// <summary>Given the two results of its screen, one of which it shows when it has done.</summary>
    public RateUs(Node panelLocal, Node panelOnline) : base("RateUs")
    {
        (this.panelLocal, this.panelOnline) = (panelLocal, panelOnline);
        var popup = Add(panelRateNow = new Node("PanelRateNow") { Active = false }).Add(new Popup("BG", "_Rate Strivane", Popup.Question, close: false));
        popup.Body.Add(new Stars("Stars", 5, 5, 112));
        popup.Say("_Do you like the game? Tell others in the store.");
        var (btnNo, btnYes) = (new QuietButton("BtnNo", "_Not now"), new PrimaryButton("BtnYes", "_Yes"));
        popup.Body.Add(new ButtonRow(btnNo, btnYes));
        btnNo.Clicked.Add(this, OnClickRateNo);
        btnYes.Clicked.Add(this, OnClickRateYes);
    }

    bool IsDue
    {
        get
        {
            var (games, frequency, hub) = (App.Settings.GetInt(GamesKey), App.Settings.GetInt(FrequencyKey), GameManager.Instance);
            return App.Settings.GetInt(DoneKey) == 0 && (frequency == 0 ? games : games % frequency) == 0 && hub.GameOverSentence.Contains(hub.txtWin);
        }
    }

    public void ShowRateUs()
    {
        if (!IsDue)
        {
            OnClickRateNo();
            return;
        }
        panelRateNow.Active = panelRateNow.TakesTouches = true;
        panelRateNow.PopIn(ZoomTime);
    }

    public void SetGameOverPanel()
    {
        if (GameUtility.currentSceneState is SceneState.COMPUTER or SceneState.LMP) panelLocal.Active = true;
        else if (GameUtility.currentSceneState == SceneState.OMP) panelOnline.Active = true;
    }

    public void OnClickRateNo()
    {
        SetGameOverPanel();
        panelRateNow.TakesTouches = false;
        if (panelRateNow.Active) panelRateNow.PopOut(ZoomTime).Then(() => panelRateNow.Active = false);
    }

    public void OnClickRateYes()
    {
        panelRateNow.TakesTouches = false;
        After(StoreDelay, () =>
        {
            App.Settings.Set(DoneKey, 1);
            StarRateUs.OnStoreLink();
            OnClickRateNo();
        });
    }

    [Preview("rating-older")]
    static Node Preview()
    {
        GameManager.Instance.GameOverSentence = GameManager.Instance.txtWin;
        var root = new Background();
        var question = root.Add(new RateUs(new(), new()));
        root.After(0, question.ShowRateUs);
        return root;
    }
}
