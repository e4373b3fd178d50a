/*
 * Reports modes entered, how matches end, and what happens during them. Methods choose or build a
 * key from their arguments and pass it with a form from EventForms to Report or ReportIfUp; how a
 * match ended is told by the key, since exits, wins and losses largely share the ModeStatus event.
 * Two pieces of state last between calls: the latest trick shot band, and whether the local player
 * had the first turn, which is set by FireFirstTurnAdvantage and used up by
 * FireFirstTurnAdvantageWin or cleared by ResetFirstTurnAdvantage.
 */
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Modes entered, matches ended, and what happens inside them.
public sealed partial class FirebaseManager
{
    /// <summary>
    /// Kept as fields so that levels past the last band can repeat the latest one.
    /// </summary>
    int trickMin, trickMax;
    bool firstTurnWasMine;

    public void FireModeEvent(string key) => Report(ModeCount, key);
    public void FireModeType(string key) => Report(ModeEntry, key);
    public void FireOnlineOfflineStatus(string key) => ReportIfUp(OnlineStatus, key);
    public void FireRematchStart(string game, string mode, string lobby) => Report(ModeCount, Fill(keyRemtachStart, game, mode, lobby));

    /// <summary>Reports the band of five levels that a trick shot belongs to; beyond level 500 the last band is repeated.</summary>
    public void FireTrickShotModeCount(int level)
    {
        // Level 500 itself already fails this test and repeats the band.
        if (level < 500)
        {
            // Whole-number division rounds down to a multiple of five, which suits levels counted
            // from 0: 0 to 4 give "Trick-1-5", 7 gives 7 / 5 * 5 = 5 and so "Trick-6-10", and 499
            // gives "Trick-496-500".
            trickMin = level / 5 * 5 + 1;
            trickMax = level / 5 * 5 + 5;
        }
        Report(ModeCount, $"Trick-{trickMin}-{trickMax}");
    }

    public void FireCompWinLoseExit(string key) => ReportIfUp(ModeStatus, key);
    public void FireCompExit(bool wasFreestyle) => Report(ModeStatus, wasFreestyle ? compFreestyleExit : compBWExit);
    public void FireCompGameComplete(bool isFreestyle) => Report(ModeStatus, isFreestyle ? compFreestyleComplete : compBWComplete);
    public void FireLocalExit(bool wasFreestyle) => ReportIfUp(ModeStatus, wasFreestyle ? passFreestyleExit : passBWExit);
    public void FireLocalGameComplete(bool isFreestyle) => Report(ModeStatus, isFreestyle ? passFreestyleComplete : passBWComplete);

    public void FireOMPExit(bool wasFreestyle, string lobby) =>
        Report(ModeStatus, Fill(wasFreestyle ? OMPFreestyleExit : OMPBWExit, lobby));

    /// <summary>
    /// Board asks whether the match is freestyle, the opposite of this flag, hence the negation:
    /// isBW true gives "Black&amp;White".
    /// </summary>
    public void FireOMPComplete(bool isBW) => Report(ModeStatus, Fill(ompComplete, Board(!isBW)));

    public void FireOnlineWon(bool wasFreestyle, int lobby) =>
        ReportIfUp(ModeStatus, Fill(wasFreestyle ? OMPFreestyleWin : OMPBWWin, lobby));

    public void FireOnlineLose(bool wasFreestyle, int lobby) =>
        ReportIfUp(ModeStatus, Fill(wasFreestyle ? OMPFreestyleLoss : OMPBWLoss, lobby));

    public void FirePVPExit(bool isFBFriends, bool isFreeStyle, string lobby) => ReportFriendMatch(isFBFriends, isFreeStyle, lobby, "Exit");
    public void FirePVPWin(bool isFBFriends, bool isFreeStyle, string lobby) => ReportFriendMatch(isFBFriends, isFreeStyle, lobby, "Win");
    public void FirePVPLost(bool isFBFriends, bool isFreeStyle, string lobby) => ReportFriendMatch(isFBFriends, isFreeStyle, lobby, "Lose");

    /// <summary>
    /// Builds the key for the three methods above, which differ only in the last word: a freestyle
    /// win by room code in lobby "3" gives "Roomcode-Freestyle-Lobby3-Win".
    /// </summary>
    void ReportFriendMatch(bool isFBFriends, bool isFreeStyle, string lobby, string end) =>
        ReportIfUp(ModeStatus, $"{(isFBFriends ? "FBfriends" : "Roomcode")}-{Board(isFreeStyle)}-Lobby{lobby}-{end}");

    public void FireVIPWinLoseExit(bool isBlackAndWhite, string lobby, VIPMatchType type, string status)
    {
        // The way the players met picks the template; an unknown type throws before anything is
        // reported.
        var key = type switch
        {
            VIPMatchType.Global => keyVIPMatchGlobalWInLossExit,
            VIPMatchType.PlayWithFriends => keyVIPMatchFBWinLossExit,
            VIPMatchType.ViaRoomCode => keyVIPMatchRoomCodeWinLossEit,
            _ => throw Invalid(type),
        };
        // The flag means black and white, so it is turned round for Board. VipStatus is captured
        // like ModeStatus and differs only in the debug log.
        Report(VipStatus, Fill(key, Board(!isBlackAndWhite), lobby, status));
    }

    public void FireTeamupExit(string key) => Report(ModeStatus, key);
    public void FireTeamupWin(string key) => Report(ModeStatus, key);
    public void FireTeamupLoss(string key) => Report(ModeStatus, key);
    public void FireRoomCodeResult(string key) => Report(ModeStatus, key);
    public void FireTeamUpEndGameEvent(string key) => Report(TeamUpEnd, key);
    public void FireTeamUpExitGameEvent(string key) => Report(TeamUpExit, key);

    /// <summary>The local player shoots first; a win is then reported as one with that advantage.</summary>
    public void FireFirstTurnAdvantage(FirstTurnAdvantageGameType gameType)
    {
        firstTurnWasMine = true;
        Report(FirstTurn, gameType switch
        {
            FirstTurnAdvantageGameType.OMP1v1 => keyFirstTurnAdv,
            FirstTurnAdvantageGameType.OMP2v2 => keyTeamFirstTurnAdv,
            FirstTurnAdvantageGameType.PWF1v1 => keyPWFFirstTurnAdv,
            FirstTurnAdvantageGameType.PWF2v2 => keyPWFTeamFirstTurnAdv,
            FirstTurnAdvantageGameType.VIP => keyVIPFristTurnAdv,
            FirstTurnAdvantageGameType.VIP_PWF => keyVIPPWFFirstTurnAdv,
            _ => throw Invalid(gameType),
        });
    }

    public void FireFirstTurnAdvantageWin(FirstTurnAdvantageGameType gameType)
    {
        // Without a first turn on record the win isn't reported here, so callers may call this
        // after any win.
        if (!firstTurnWasMine) return;
        // Cleared before the report, so one first turn counts for one win at most. The game type
        // isn't remembered from the start: the caller has to pass the same one again.
        firstTurnWasMine = false;
        Report(FirstTurnWin, gameType switch
        {
            FirstTurnAdvantageGameType.OMP1v1 => keyFirstTurnWin,
            FirstTurnAdvantageGameType.OMP2v2 => keyTeamFirstTurnWin,
            FirstTurnAdvantageGameType.PWF1v1 => keyPWFFirstTurnWin,
            FirstTurnAdvantageGameType.PWF2v2 => keyPWFTeamFirstTurnWin,
            FirstTurnAdvantageGameType.VIP => KeyVIPFirstTurnWin,
            FirstTurnAdvantageGameType.VIP_PWF => keyVIPPWFFirstTurnWin,
            _ => throw Invalid(gameType),
        });
    }

    /// <summary>
    /// For matches that end without a win: the flag would otherwise stay set and credit a later win
    /// with this match's first turn.
    /// </summary>
    public void ResetFirstTurnAdvantage() => firstTurnWasMine = false;

    public void FireEmojiEvent(int number) => ReportIfUp(Emoji, $"{number}");
    /// <summary>
    /// Has no parameter name, so only the event itself is sent.
    /// </summary>
    public void FireInGameChatEvent() => ReportIfUp(new(inGameChatEvent));
    public void FirePlayerReportEvent() => ReportIfUp(new(playerReportEvent));
    public void FireVIPLoungeTimer() => Report(VipTimer, keyVIPLoungeTimer);
    public void FireSessionIdCrashTrack(string sessionId) => ReportIfUp(SessionTrack, sessionId);

    public void FireVoiceChatSettings(VCSettingOptions option, bool state)
    {
        var setting = option switch
        {
            VCSettingOptions.Microphone => "microphone",
            VCSettingOptions.VoiceChat => "voice_chat",
            _ => throw Invalid(option),
        };
        // Microphone with state false gives "microphone_off".
        Report(VoiceSetting, $"{setting}_{(state ? "on" : "off")}");
    }

    /// <summary>
    /// Each kind uses only some of the arguments. In lobby 3 named "Paris", ProfileShown gives
    /// "profile_select_ingameScreen_Paris_R3"; a microphone change leaves the name out and writes
    /// the state with a capital, as in "profile_select_ingameScreen_microphone_True_R3".
    /// </summary>
    public void FireOpponentProfileShown(string lobbyName, int lobby, bool isMicrophoneOn, OpponentProfileSelect select) =>
        Report(OpponentProfile, select switch
        {
            OpponentProfileSelect.ProfileShown => $"profile_select_ingameScreen_{lobbyName}_R{lobby}",
            OpponentProfileSelect.MicrophoneSettingChanged => $"profile_select_ingameScreen_microphone_{isMicrophoneOn}_R{lobby}",
            _ => throw Invalid(select),
        });

    public void FireCompPowerUp(string powerUp, string gameType, string difficulty, int tokens, string queen) =>
        Report(PowerUpUsed, Fill(pwrUpSinkCompKey, powerUp, gameType, difficulty, tokens, queen));

    /// <summary>
    /// Shares its event with FireCompPowerUp, but gives the power-up as a number where that one
    /// gives text; the key template tells the two apart.
    /// </summary>
    public void FireTsPowerUp(int powerUp, int level, int frequency, int time) =>
        Report(PowerUpUsed, Fill(pwrUpSinkTsKey, powerUp, level, frequency, time));

    /// <summary>
    /// This text becomes part of the reported keys, so a change here would split a mode's figures
    /// between old and new keys.
    /// </summary>
    static string Board(bool freestyle) => freestyle ? "Freestyle" : "Black&White";
}
