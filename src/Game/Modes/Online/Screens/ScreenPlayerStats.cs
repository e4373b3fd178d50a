/*
 * Adds a pair of voice buttons to the player card and reports to analytics when an opponent's card
 * is checked or the voice is switched. CheckForChatAndReportPlayer hides both buttons, then shows
 * the one that fits the voice's state, in a VIP match only. A click goes through SwitchVoice,
 * which swaps the buttons, tells VcManager and reports.
 */
using Material.Icons;
using static Strivane.Game.FirebaseManager;

namespace Strivane.Game.Modes.Online;

/// <summary>The card of either player; in the VIP lounge it also mutes the opponent's voice.</summary>
public sealed class ScreenPlayerStats : PlayerStatsScreen
{
    readonly Game game;
    readonly PushButton btnMicOn, btnMicOff;

    public ScreenPlayerStats(Game game) : base(game, Constant.chatBlocked1Vs1)
    {
        this.game = game;
        btnMicOn = Card.AddAction("btnMicOn", MaterialIconKind.MicrophoneOff, "_Mute voice", OnClickMicON);
        btnMicOff = Card.AddAction("btnMicOff", MaterialIconKind.Microphone, "_Voice is muted", OnClickMicOFF);
    }

    protected override string BuddyKey => game.IsVip ? FirebaseConstants.inGameVIPModeAddBuddyKey : FirebaseConstants.inGameAddBuddyKey;

    /// <summary>
    /// Named after the button pressed, not the outcome: btnMicOn shows while the opponent is heard,
    /// so pressing it mutes.
    /// </summary>
    public void OnClickMicON() => SwitchVoice(false);
    public void OnClickMicOFF() => SwitchVoice(true);

    protected override void CheckForChatAndReportPlayer()
    {
        base.CheckForChatAndReportPlayer();
        btnMicOn.Active = false;
        btnMicOff.Active = false;
        // The user's own card gets neither voice buttons nor a report.
        if (playerInfo.IsUser) return;
        Report(false, OpponentProfileSelect.ProfileShown);
        var voices = VcManager.instance;
        if (!game.IsVip || voices == null) return;
        var isHeard = voices.IsMicRemote == VcManager.VcState.UnMute;
        if (isHeard && IsBlocked) voices.MuteRemotePlayer(true);
        // isHeard was read before the mute above, so a blocked opponent has to be ruled out here
        // again.
        btnMicOn.Active = isHeard && !IsBlocked;
        btnMicOff.Active = !btnMicOn.Active;
    }

    void SwitchVoice(bool isOn)
    {
        btnMicOn.Active = isOn;
        btnMicOff.Active = !isOn;
        VcManager.instance?.MuteRemotePlayer(!isOn);
        Report(isOn, OpponentProfileSelect.MicrophoneSettingChanged);
    }

    void Report(bool isMicrophoneOn, OpponentProfileSelect what)
    {
        var lobbyId = game.Join.lobbyId;
        // A lobby id that is not a whole number is reported as 0.
        var number = int.TryParse(lobbyId, out var parsed) ? parsed : 0;
        GameManager.Instance.firebaseManager.FireOpponentProfileShown(LobbyBadge.NameOf(lobbyId), number, isMicrophoneOn, what);
    }
}
