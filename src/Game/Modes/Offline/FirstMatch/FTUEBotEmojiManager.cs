namespace Strivane.Game.Modes.Offline;

/// <summary>
/// How the opponent of the first match reacts: with praise when the player pockets the queen, a thumbs-up for his second puck,
/// and an emoji when his time runs short.
/// </summary>
public sealed class FTUEBotEmojiManager(TutorialHUD tutorialHUD, LocalVsSubStateTurnResult turns) : Node("FTUEBotEmojiManager")
{
    const int GreatShot = 3, ThumbsUp = 3, TimerEmoji = 5;

    bool reactedWithTimerEmoji;
    int pucksPocketed;

    public bool emojiAllowed { get; private set; } = true;

    /// <summary>The player has muted the opponent (true), or wants to see reactions again (false).</summary>
    public Signal<bool> Muted { get; } = new();

    public void ChangeBotEmojiPreference(bool isAllowed)
    {
        emojiAllowed = isAllowed;
        Muted.Raise(!isAllowed);
    }

    public void ReactWithGreatShot()
    {
        var line = GameManager.Instance.dataManager.appJSONData.preset_chat.inGameValues.ElementAtOrDefault(GreatShot);
        if (emojiAllowed && line != null) tutorialHUD.ShowChat(line, isSentByPlayer: false);
    }

    public void ReactWithThumbsUp()
    {
        if (++pucksPocketed == 2 && emojiAllowed) tutorialHUD.ShowEmoji(ThumbsUp, isSentByPlayer: false);
    }

    public void ReactWithTimerEmoji()
    {
        if (reactedWithTimerEmoji || !emojiAllowed) return;
        reactedWithTimerEmoji = true;
        tutorialHUD.ShowEmoji(TimerEmoji, isSentByPlayer: false);
    }

    protected override void OnWake()
    {
        turns.OnQueenPocketed.Add(this, ReactWithGreatShot);
        turns.OnCoinPocketed.Add(this, ReactWithThumbsUp);
        tutorialHUD.TimerOf(isPlayer: true).OnTenSecsRemaining.Add(this, ReactWithTimerEmoji);
    }
}
