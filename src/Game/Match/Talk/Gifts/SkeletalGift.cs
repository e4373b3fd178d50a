/*
 * Plays one gift: its picture pops up at the start node, flies to the end node, goes through its
 * act there and fades out, after which the node destroys itself, as it does at once for an unknown
 * id.
 */
namespace Strivane.Game;

/// <summary>A gift that flies to a seat, does its act there, and stays a while.</summary>
public sealed class SkeletalGift(GiftCollection giftCollection) : FlyingGift("SkeletalGift")
{
    const float FlightTime = 1, Stays = 4, Fading = 0.3f;

    public override void Animate(int giftId, Node start, Node end)
    {
        var gift = giftCollection.Find(giftId);
        if (gift == null)
        {
            Destroy();
            return;
        }
        Sprite.Picture = gift.sprite;
        StandAt(start);
        Body.ScaleTo(0.3f, 1, 0.4f, Ease.OutBack);
        Fly(FlightTime, Ease.InOutSine, () => [At(start), Between(start, end, 0.5f, 20), At(end)]).Then(() => Perform(gift.skeletonData));
    }

    void Perform(GiftAct act)
    {
        Scatter(act.Scatters, 14, 380);
        Count(0, 1, act.Seconds, share => Pose(act.Pose(share)), Ease.Linear);
        // The stay includes the fading: after an act of 2 seconds the fade begins at 2 + 4 - 0.3 =
        // 5.7 and ends at 6.
        FadeTo(0, Fading, delay: act.Seconds + Stays - Fading).Then(Destroy);
    }

    void Pose(GiftPose pose)
    {
        Sprite.X = pose.X;
        Sprite.Y = pose.Y;
        Sprite.Rotation = pose.Turn;
        Sprite.Scale = pose.Scale;
    }
}
