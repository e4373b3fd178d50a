namespace Strivane.Game.Modes.Legacy;

/// <summary>One emoji of the older match. It can be sent when the last has gone.</summary>
public sealed class EmojiBox(string name, OnlineUICanvas mOnlineUICanvas) : EmojiOption(name)
{
    public int emojiId => GetId();

    public void SetEmojiImg() => Picture = GameManager.Instance.dataManager.GetSpriteEmoji(emojiId);

    public void OnClickEmoji()
    {
        if (HasLine() && !mOnlineUICanvas.listPlayerProfile[0].isAnimating) OnClickReceived();
    }

    /// <summary>Tells the player if it hasn't.</summary>
    internal static bool HasLine() => Needs.Server();

    protected override void OnStart() => SetEmojiImg();
    protected override void OnClick() => OnClickEmoji();
}
