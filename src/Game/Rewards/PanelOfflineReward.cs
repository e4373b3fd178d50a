/*
 * Works through the list of paid kinds that GameManager holds, one message at a time. OnShow calls
 * SetUI, which takes a kind off the list and has Show put its text and picture into the popup.
 * Both buttons lead through OnClickOk to OnClose, and the back key goes there directly; OnClose
 * either calls SetUI again or closes the panel once the list is empty.
 */
using static Strivane.Game.OfflineRewardType;

namespace Strivane.Game;

/// <summary>Tells, one after the other, which rewards have been paid now that their calls have reached the server.</summary>
public sealed class PanelOfflineReward : PriorityPanel
{
    const float PopTime = 0.1f;

    /// <summary>
    /// None has no entry and falls to the default text in Show. QueenChest needs its enum's name in
    /// front, since the plain name means the class of this namespace.
    /// </summary>
    static readonly Dictionary<OfflineRewardType, (string Text, string Picture)> kinds = new()
    {
        [FreeGift] = (" FREE REWARD", "gift-box-open"),
        [GachaTimeReduce] = (" REDUCING CHEST TIME", "chest-silver"),
        [MistryCard] = (" MYSTERY CARD ", "cards"),
        [PurchaseEquipment] = (" AVATAR", "goal-equip"),
        [DailyBonus] = (" DAILY REWARD ", "gift-box-open"),
        [GachaParallelUnlock] = (" UNLOCKING PARALLEL CHEST", "chest-silver"),
        [Bankrupt] = (" BANKRUPT", "coins-2"),
        [SpinWheel] = (" SPIN", "coins-3"),
        [OpeningChest] = (" OPENING CHEST", "chest-silver-open"),
        [GoalWatchAds] = (" DAILY GOAL", "goal"),
        [LevelUp] = (" LEVEL UP", "medal"),
        [TrickShot] = (" TRICK SHOT", "mode-trick"),
        [OfflineRewardType.QueenChest] = (" QUEEN CHEST", "chest-queen-open"),
        [SkipTimer] = (" FREE REWARDS SKIP TIMER", "goal-watch-video"),
        [FreeAimer] = (" FREE AIMER", "power-laser-line"),
    };

    readonly Popup popup;
    readonly Image picture;
    readonly Label textMsg;

    public PanelOfflineReward()
    {
        Add(popup = new Popup("BG", "_Reward received", Popup.Question));
        popup.Body.Add(picture = new Image("Picture") { Place = Place.At(0, 0, 300, 300) });
        popup.Body.Add(textMsg = new Label("TxtMsg", "")
        {
            Style = Letter.Body.Centered.Wrapped,
            Color = Palette.Ivory,
            Grows = true,
            Place = Place.TopWide(0, 0),
        });
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        var btnClose = popup.Close!;
        popup.Body.Add(new ButtonRow(btnOk));
        btnClose.Name = "BtnBack";
        btnOk.Clicked.Add(this, OnClickOk);
        btnClose.Clicked.Add(this, OnClickOk);
    }

    /// <summary>The kind that is shown.</summary>
    public OfflineRewardType typeCurrent { get; private set; } = None;

    /// <summary>
    /// This is the manager's own list, not a copy: what SetUI removes is gone for others that read
    /// it.
    /// </summary>
    static List<OfflineRewardType> Waiting => GameManager.Instance.offlineRewards;

    /// <summary>Shows the kind that came last of those that wait.</summary>
    public void SetUI()
    {
        if (Waiting.Count == 0) return;
        typeCurrent = Waiting[^1];
        // One entry goes for each showing, so a kind that was paid twice is told twice.
        Waiting.Remove(typeCurrent);
        Show(typeCurrent);
    }

    public void OnClickOk()
    {
        // The click is dropped while two or more inputs are counted, so that one press doesn't
        // skip a message.
        if (App.Input.Count < 2) OnClose();
    }

    /// <summary>Goes on to the next kind, or closes after the last.</summary>
    public void OnClose()
    {
        if (Waiting.Count == 0)
        {
            Close();
            return;
        }
        SetUI();
        // Ends a scaling that still runs from a quick earlier press, before the next one starts on
        // the same popup. The new text is already in place when the popup shrinks.
        popup.StopTweens();
        popup.ScaleTo(0, PopTime).Then(() => popup.ScaleTo(1, PopTime));
    }

    protected override void OnShow() => SetUI();

    protected internal override void OnClickBack() => OnClose();

    void Show(OfflineRewardType type)
    {
        var known = kinds.TryGetValue(type, out var kind);
        // A kind without an entry still gets a message: the default text, with the picture
        // "coins-3".
        textMsg.Text = known
            ? Phrase.Of(Constant.offlineAdRewardText, Phrase.Say(kind.Text))
            : Phrase.Say(Constant.offlineAdRewardDefaultText);
        picture.Picture = known ? kind.Picture : "coins-3";
    }

    [Preview("offline-reward")]
    static Node Preview()
    {
        var panel = new PanelOfflineReward();
        // Calls Show directly, past the waiting list. SetUI changes nothing while that list is
        // empty, so this message stays.
        panel.Show(OfflineRewardType.QueenChest);
        return Opened(panel);
    }
}
