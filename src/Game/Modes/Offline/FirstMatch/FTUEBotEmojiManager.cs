namespace Strivane.Game.Modes.Offline;

/// <summary>The first opponent's kindness: a word for the queen, a thumb for the second puck, a nudge when time runs short.</summary>
public sealed class FTUEBotEmojiManager(TutorialHUD tutorialHUD, LocalVsSubStateTurnResult turns) : Node("FTUEBotEmojiManager")
{
    const int GreatShot = 3, ThumbsUp = 3, TimerEmoji = 5;

    bool reactedWithTimerEmoji;
    int pucksPocketed;

    public bool emojiAllowed { get; private set; } = true;

    /// <summary>The player no longer wants to hear the opponent; with false, wants to again.</summary>
    public Signal<bool> Muted { get; } = new();

    public void ChangeBotEmojiPreference(bool isAllowed) => Muted.Raise(!(emojiAllowed = isAllowed));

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
