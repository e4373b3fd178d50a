/*
 * Fills one card with either person: InitializePlayer reads the profile, InitializeBot the
 * selected opponent. Both go through SetResults for the four result rows and end in
 * SetObjsToBeDisabledForPlayer, which decides about the mute buttons. Whether reactions are
 * allowed is kept in the HUD's FTUEBotEmojiManager, not here, so the buttons merely mirror it.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>The card of either player of the first match; on the opponent's, the reactions can be muted.</summary>
public sealed class FTUEScreenPlayerStats : PopupScreen
{
    readonly TutorialMatchManager manager;
    readonly PushButton chatOn, chatOff;

    public FTUEScreenPlayerStats(TutorialMatchManager manager, MatchScene scene) : base(scene, Screens.ScreenPlayerStats, new PlayerCard())
    {
        this.manager = manager;
        // Each button is named for the present state, and pressing it brings the other: btnChatOn
        // shows while reactions are on, and mutes them.
        chatOn = Card.AddAction("btnChatOn", MaterialIconKind.MessageOff, "_Mute chat", BtnToggleChat);
        chatOff = Card.AddAction("btnChatOff", MaterialIconKind.Message, "_Chat is muted", BtnToggleChat);
    }

    PlayerCard Card => (PlayerCard)Popup;
    FTUEBotEmojiManager Reactions => manager.tutorialHUD.Reactions;

    /// <summary>In whole percent.</summary>
    public static long GenerateWinRate(int wins, int losses, int draws) => wins <= 0 ? 0 : 100L * wins / ((long)wins + losses + draws);

    public void BtnToggleChat()
    {
        // Flip first, refresh second, since the refresh reads the new state. It passes true
        // because these buttons belong to the opponent's card.
        Reactions.ChangeBotEmojiPreference(!Reactions.emojiAllowed);
        SetObjsToBeDisabledForPlayer(true);
    }

    public void InitializePlayer()
    {
        var me = GameManager.Instance.dataManager.PlayerProfileData;
        // Each row adds up two win counters, and its losses are added in the same way below.
        var alone = me.OMPBWW + me.OMPFSW;
        var inTeam = me.TUBWW + me.TUFSW;
        Card.Show(TutorialMatchManager.SetupPlayerUI(), me.coins, me.s_country_code);
        // The rate is rounded down: 2 wins and 1 loss give 200 / 3, so 66%. Without a win it is 0,
        // which also keeps an empty record from dividing by zero.
        SetResults(
            ($"{alone}", $"{GenerateWinRate(alone, me.OMPBWL + me.OMPFSL, me.OMPFSD)}%"),
            ($"{inTeam}", $"{GenerateWinRate(inTeam, me.TUBWL + me.TUFSL, me.TUFSD)}%"),
            $"{me.COMBWW + me.COMFSW}", me.CWS);
        Card.SetStrikerData(me.striker);
        Card.SetPuckData(me.puck);
        Card.SetXpLevelData(me.xp, me.xpReq);
        SetObjsToBeDisabledForPlayer(false);
    }

    public void InitializeBot()
    {
        var bot = manager.SelectedBot;
        Card.Show(bot.AsContender(), bot.coins, bot.CountryId());
        // The opponent's wins and rates are ready-made texts, so nothing is worked out here.
        SetResults((bot.vs1Wins, bot.vs1WinRate), (bot.vs2Wins, bot.vs2WinRate), bot.vsComputerWins, bot.vs1WinStreak);
        Card.SetStrikerData(bot.strikerData.striker, bot.strikerData);
        Card.SetPuckData(bot.puck);
        Card.SetXpLevelData(bot.xp, bot.xpReq);
        SetObjsToBeDisabledForPlayer(true);
    }

    void SetResults((string Wins, string Rate) alone, (string Wins, string Rate) inTeam, string vsComputer, int streak) => Card.SetResults(
        new("Online", "_1 vs 1", alone.Wins, alone.Rate),
        new("TeamUp", "_2 vs 2", inTeam.Wins, inTeam.Rate),
        new("VsComp", "_Computer", vsComputer, "_won"),
        new("WinningStreak", "_Streak", $"{streak}", "_in a row"));

    void SetObjsToBeDisabledForPlayer(bool active)
    {
        // With active true exactly one of the two buttons shows; with false neither does.
        // StandActions comes last because it follows what is now active.
        chatOn.Active = active && Reactions.emojiAllowed;
        chatOff.Active = active && !Reactions.emojiAllowed;
        Card.StandActions();
    }
}
