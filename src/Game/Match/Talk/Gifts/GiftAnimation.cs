namespace Strivane.Game;

/// <summary>Plays the gifts of a table, above its seats. A seat has one at a time.</summary>
public sealed class GiftAnimation : Node
{
    /// <summary>The last gift of each seat, by the seat's picture. It may have gone by itself.</summary>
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
        var gifts = Instance;
        var anchor = gifts?.AnchorOf(userId);
        if (anchor != null) gifts!.DestroyGiftForUser(anchor);
    }

    public void Animate(SocketGiftData data)
    {
        var start = AnchorOf(data.userId);
        if (start == null || (!data.sendAll && AnchorOf(data.receiverId) == null))
        {
            App.Log.Info($"A gift from {data.userId} to {data.receiverId} isn't for this table");
            return;
        }
        var receivers = data.sendAll
            ? scene.Join.players.Where(player => player.userId != data.userId)
            : scene.Join.players.Where(player => player.userId == data.receiverId);
        foreach (var player in receivers) Animate(data.index, start, AnchorOf(player.userId)!);
    }

    public void Animate(int giftId, Node start, Node end)
    {
        DestroyGiftForUser(end);
        var gift = Add<FlyingGift>(giftId == GiftCollection.Rocket ? new RocketGift(giftCollection) : new SkeletalGift(giftCollection));
        targetIndices[end] = gift;
        var item = giftCollection.Find(giftId);
        if (item != null && GameConstants.pIsSoundOn)
        {
            audioSource?.Stop();
            audioSource = new(item.sfx, volume: item.volume);
            audioSource.Play();
        }
        gift.Animate(giftId, start, end);
    }

    public void DestroyGiftForUser(Node end)
    {
        if (targetIndices.Remove(end, out var gift)) gift.Destroy();
    }

    protected override void OnHide() => DestroyChildren();

    Node? AnchorOf(string userId)
    {
        var player = scene.Join.GetPlayer(userId);
        return player == null ? null : scene.Hud!.Players[player.turnId].Avatar;
    }
}
