namespace Strivane.Game;

// What every online table has around its seats: the prize, the ways to talk and to a player's card, and the banner advert.
public abstract partial class OnlineHud
{
    const float ChatRest = 3;

    /// <summary>By seat: the emoji that was shown there last.</summary>
    readonly Dictionary<int, EmojiAnim> emojis = [];

    TalkButtons talk = null!;
    Routine? bannerCoroutine;

    protected static DataManager Data => GameManager.Instance.dataManager;

    public void OnClickBtnChat() => scene.ShowScreen(Screens.ScreenChatAndEmoji);
    public void OnClickBtnCustomChat() => scene.ShowScreen(Screens.ScreenGroupChat);
    public void ShowAutoMoveInfo() => scene.ShowScreen(Screens.ScreenAutomoveInfo);

    /// <summary>Opens the card of the player at a seat.</summary>
    public void OnClickProfilePic(int id)
    {
        ((PlayerStatsScreen)scene.pScreenController.GetScreenObj(Screens.ScreenPlayerStats)).SetPlayerData(id);
        scene.ShowScreen(Screens.ScreenPlayerStats);
    }

    /// <summary>Who has said something can't speak again for a moment.</summary>
    public void HideChatButton()
    {
        talk.IsResting = true;
        After(ChatRest, ShowChatButton);
    }

    public void ShowChatButton()
    {
        talk.IsResting = false;
        talk.btnCustomChat.Active = Data.appJSONData.settings.customchat_On_Off == 1;
    }

    /// <summary>Takes away the emoji at a seat, as when a gift lands there.</summary>
    public void DestroyEmojiAt(int seat) => emojis.GetValueOrDefault(seat)?.DestroyAnimation();

    /// <summary>For the mode's constructor.</summary>
    protected void AddPrizeAndTalk()
    {
        Table.Put(new PrizePill((int)GameManager.Instance.onlineWinAmt), Table.Layout.Prize!.Value);
        talk = Table.Put(new TalkButtons(), Table.Layout.Talk!.Value);
        Table.Top.Add(new GiftAnimation(scene));
        talk.btnChat.Clicked.Add(this, OnClickBtnChat);
        talk.btnCustomChat.Clicked.Add(this, OnClickBtnCustomChat);
    }

    /// <summary>Null for who isn't at this table, and for whom the player doesn't want to hear.</summary>
    protected EventJoinGame.PlayerInfo? Speaker(string userId) =>
        scene.inGameChatHistory.IsBlocked(userId) ? null : scene.Join.GetPlayer(userId);

    /// <summary>Shows a line at its sender's seat, and keeps it. What is said on the result screen is that screen's.</summary>
    protected void ShowLine(EventChatMsg.Data line)
    {
        var source = line.GetSrcType();
        if (source is not (EventChatMsg.SourceType.IN_GAME or EventChatMsg.SourceType.CUSTOM_CHAT)) return;
        var sender = Speaker(line.userId);
        if (sender == null) return;
        line.s_profile = sender.s_profile;
        line.s_name = GameUtility.FilterName(sender.name);
        line.loginType = sender.loginType;
        if (source == EventChatMsg.SourceType.CUSTOM_CHAT) Players[sender.turnId].ShowCustomChatMsg(line.msg);
        else Players[sender.turnId].ShowChatMsg(line.msg);
        if (sender.IsUser) HideChatButton();
        else Cue.Said.Play();
        KeepLine(sender.GetFrameSprite());
    }

    /// <summary>Adds the line that has just come to the history.</summary>
    protected abstract void KeepLine(string frame);

    /// <summary>Plays an emoji of the catalogue at its sender's seat. My own takes the place of my last.</summary>
    protected void AnimateEmoji(EventJoinGame.PlayerInfo sender, int emojiId)
    {
        if (sender.IsUser)
        {
            HideChatButton();
            DestroyEmojiAt(sender.turnId);
        }
        if (!Data.equipmentDataRoot.d.emojis.Exists(emoji => emoji.id == emojiId)) return;
        emojis[sender.turnId] = Players[sender.turnId].ShowEmoji(Data.GetPrefabEmoji(emojiId));
        scene.pInGameEvents.onEmojiSent.Raise(emojiId);
    }

    /// <summary>Shows the banner advert as soon as there is one, unless the match is over by then.</summary>
    protected void WaitForBanner(BannerScreen screen, string? reportedAs = null)
    {
        Stop(bannerCoroutine);
        bannerCoroutine = Run(Look());

        IEnumerable<Wait> Look()
        {
            yield return Run(BannerAdsController.WaitForBannerAds());
            if (scene.IsLeft || scene.isGameOver) yield break;
            if (reportedAs != null) GameManager.Instance.firebaseManager.FireBannerAds(reportedAs);
            BannerAdsController.onDidBannerShow(screen, true);
        }
    }
}
