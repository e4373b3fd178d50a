namespace Strivane.Game;

/// <summary>Plays the gifts of a table, above its seats. A seat has one at a time.</summary>
public sealed class GiftAnimation : Node
{
    /// <summary>By the picture that it was sent to: the last gift, which may have gone by itself.</summary>
    readonly Dictionary<Node, Node> targetIndices = [];

    readonly OnlineScene scene;
    AudioSource? audioSource;

    public GiftAnimation(OnlineScene scene) : base("GiftAnimation")
    {
        this.scene = scene;
        TakesTouches = false;
    }

    public static GiftAnimation? Instance => App.Current.Find<GiftAnimation>();

    GiftCollection giftCollection => field ??= new();

    /// <summary>Takes away the gift at a player's seat, as when he shows an emoji.</summary>
    public static void DestroyGiftForUserID(string userId)
    {
        if (Instance is { } gifts && gifts.AnchorOf(userId) is { } anchor) gifts.DestroyGiftForUser(anchor);
    }

    public void Animate(SocketGiftData data)
    {
        if (AnchorOf(data.userId) is not { } start || (!data.sendAll && AnchorOf(data.receiverId) == null))
        {
            App.Log.Info($"A gift from {data.userId} to {data.receiverId} isn't for this table");
            return;
        }
        foreach (var player in scene.Join.players.Where(player => data.sendAll ? player.userId != data.userId : player.userId == data.receiverId))
            Animate(data.index, start, AnchorOf(player.userId)!);
    }

    public void Animate(int giftId, Node start, Node end)
    {
        DestroyGiftForUser(end);
        var gift = Add<FlyingGift>(giftId == GiftCollection.Rocket ? new RocketGift(giftCollection) : new SkeletalGift(giftCollection));
        targetIndices[end] = gift;
        if (giftCollection.Find(giftId) is { } item && GameConstants.pIsSoundOn)
        {
            audioSource?.Stop();
            (audioSource = new(item.sfx)).Play();
        }
        gift.Animate(giftId, start, end);
    }

    public void DestroyGiftForUser(Node end)
    {
        if (targetIndices.Remove(end, out var gift)) gift.Destroy();
    }

    protected override void OnHide() => DestroyChildren();

    Node? AnchorOf(string userId) => scene.Join.GetPlayer(userId) is { } player ? scene.Hud!.Players[player.turnId].Avatar : null;
}
