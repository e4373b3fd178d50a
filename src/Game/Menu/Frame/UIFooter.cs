/*
 * Handles taps on the footer's tabs by checking what each panel needs and then asking the intro
 * canvas to open it. A speech bubble on the equipment tab shows until a stored setting leaves 0,
 * which a tap on equipment or friends brings about.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>
/// The older footer, which no scene holds any more: its tabs lead away from the main screen only, and it hints at the equipment.
/// </summary>
public sealed class UIFooter : MenuFooter
{
    readonly SpeechBubble mEquipmetsFtue;

    public UIFooter() : base("UIFooter") =>
        btnEquipments.Add(mEquipmetsFtue = new SpeechBubble("_Choose your striker") { Name = "FTUEequipment", X = 120, Y = 150 });

    static bool IsOnMainScreen => Navigator._OnlineCurrState == State.MainMenuScreen;

    public override void OnBtnHomeClicked() { }

    public override void OnClickEquipments()
    {
        // The hint goes before the checks, so it counts as seen even if the panel can't open.
        HideHint();
        if (!Needs.Server() || !Needs.Equipment() || !IsOnMainScreen) return;
        PanelEquipment.Instance?.CurrentEquipmentTab = EquipmentTab.STRIKER;
        IntroSceneCanvas.OpenTab(State.PanelEquipment);
    }

    public override void OnClickPVP()
    {
        HideHint();
        // The checks run from left to right and stop at the first that fails; a true answer from
        // CheckActionsForOMPGame also ends the tap.
        if (Needs.Server() && Needs.OpenTables() && !App.Get<IntroSceneCanvas>().CheckActionsForOMPGame() && IsOnMainScreen)
            IntroSceneCanvas.OpenTab(IntroSceneCanvas.HasSocialFriends ? State.PVPChallengePanel : State.PanelPVP);
    }

    public override void OnClickMoreGames()
    {
        if (IsOnMainScreen) IntroSceneCanvas.OpenTab(State.PanelEvent);
    }

    public override void OnStoreBtnClick()
    {
        // The main screen isn't asked for here, so the store opens from other panels too.
        if (Needs.Server()) IntroSceneCanvas.OpenTab(State.Store);
    }

    public void OnClickhare() => ButtonHandler.Instance?.BTN_AllShare();

    public void SetBadge()
    {
        // With another login the badge keeps the state it had.
        if (Hub.dataManager.PlayerProfileData.loginType == LoginType.Facebook)
            mBadge.Active = SeesFriends && Hub.socketChallengeCountData.d.challengeCount > 0;
    }

    protected override void OnShow()
    {
        base.OnShow();
        mEquipmetsFtue.Active = App.Settings.GetInt(Constant.prefasFTUEequipment) == 0;
    }

    void HideHint()
    {
        HideFTUE();
        mEquipmetsFtue.Active = false;
    }
}
