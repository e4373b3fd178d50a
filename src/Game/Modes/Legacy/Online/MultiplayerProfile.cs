using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A seat of the older match online: who sits there, the turns that may still be missed, and what that player says.</summary>
public sealed class MultiplayerProfile : PlayerPanel
{
    const float EmojiSize = 160, EmojiFlight = 1, EmojiStay = 3, animTime = 0.25f;
    const int Pulses = 3;

    public string userID = "";

    /// <summary>An emoji is on its way between the seats, and no other can be sent.</summary>
    public bool isAnimating;

    /// <summary>From whom to whom the next emoji goes. Only those of this player's own seat are used.</summary>
    public string senderId = "", recieverId = "";

    readonly GameController controller;
    readonly Image imgFlag;
    readonly Label txtCountryName;
    Tween? lifeLostAnimation;

    public MultiplayerProfile(GameController controller, int seat, SeatSpot spot, CoinDisplay coins)
        : base($"Profile{seat + 1}", spot, coins, new Stakes(Hearts, 0))
    {
        this.controller = controller;
        TapPicture().Add(this, OnClickStats);
        Portrait.Add(imgFlag = new Image("ImgFlag") { Radius = 5, Active = false, Place = Place.At(56, 56, 44, 33) });
        // A seat has room for the flag only; the card names the country.
        Add(txtCountryName = new Label("TxtCountryName") { Verbatim = true, Active = false });
    }

    static GameManager Hub => GameManager.Instance;

    static int Hearts
    {
        get
        {
            var settings = Hub.dataManager.appJSONData.settings;
            return Hub._isVipLobby == 1 ? settings.totalMissedVIP : settings.totalMissed1v1;
        }
    }

    OnlineUICanvas mOnlineUICanvas => controller._OnlineUICanvas!;

    /// <summary>What is negative or empty stays as it is.</summary>
    public void SetPlayerInfo(int argCoins, string argName, int argFlagID, string argSImage, LoginType loginType)
    {
        if (argCoins >= 0) Stakes!.Coins = argCoins;
        imgFlag.Active = argFlagID >= 0;
        if (imgFlag.Active) Hub.LoadFlagDetails(argFlagID, imgFlag, txtCountryName);
        if (argName != "") Player = GameUtility.FilterName(argName);
        if (argSImage != "") ProfilePictureLoader.SetupProfilePicture(argSImage, Avatar, 128, loginType);
    }

    /// <summary>The heart of the last missed turn beats three times. One that has gone out stays out.</summary>
    public void SetMissedDots(int missedCount)
    {
        if (missedCount <= Stakes!.Missed) return;
        ShowMissed(missedCount);
        lifeLostAnimation?.Stop();
        var heart = Stakes.Find($"Heart{Hearts - missedCount + 1}");
        if (heart == null) return;
        heart.StopTweens();
        lifeLostAnimation = Count(0, Pulses, 2 * Pulses * animTime, beats => heart.Scale = 2 - Math.Abs(2 * (beats % 1) - 1), Ease.Linear);
    }

    public void OnChatStart(ChatClass argData)
    {
        if (argData.data.userId == userID) ShowChatMsg(argData.data.msg);
    }

    /// <summary>Lets an emoji fly from the sender's picture to the receiver's, and stay there for a while.</summary>
    public void ShowEmojiAnimation(int emojiId, string senderId, string recieverId)
    {
        var seats = mOnlineUICanvas.listPlayerProfile;
        var from = PictureOf(senderId);
        var to = PictureOf(recieverId);
        var emojiAnim = new EmojiAnim(Hub.dataManager.GetPrefabEmoji(emojiId))
        {
            isManulDestory = true,
            Layer = 1,
            Place = Place.At(0, 0, EmojiSize, EmojiSize),
        };
        controller.Table.Parts.Top.Add(emojiAnim).CanvasPosition = from;
        emojiAnim.Count(0, 1, EmojiFlight, part => emojiAnim.CanvasPosition = Vector2.Round(Vector2.Lerp(from, to, part)));
        After(EmojiFlight + EmojiStay, DestroyAnim);

        Vector2 PictureOf(string id) => (seats.FirstOrDefault(seat => seat.userID == id) ?? this).Avatar.CanvasMiddle;

        void DestroyAnim()
        {
            emojiAnim.Destroy();
            foreach (var seat in seats) seat.isAnimating = false;
        }
    }

    public void OnClickStats()
    {
        App.Log.Info("=============OnClickStats=============");
        var player = MySocketManager.Instance.joinGame.data.players.Find(player => player.userId == userID);
        if (player != null) controller._StatsOMPPlayer = player;
        mOnlineUICanvas.panelPlayerStats.Active = true;
    }

    public void OnClickChatPanel()
    {
        mOnlineUICanvas.panelChatEmoji.OnOpenGiftChatPanel();
        mOnlineUICanvas.panelChatEmoji.ChatTabSelect();
    }

    /// <summary>The gifts of this match are its emojis: they open for the player of this seat.</summary>
    public void OnClickGift()
    {
        if (!EmojiBox.HasLine() || isAnimating) return;
        var own = mOnlineUICanvas.listPlayerProfile[0];
        own.senderId = GameProperties.StrOnlinePlayerId;
        own.recieverId = userID;
        mOnlineUICanvas.panelChatEmoji.OnOpenGiftChatPanel();
    }

    protected override void OnStart() => controller._DelegateOnChat.Add(this, OnChatStart);
}
