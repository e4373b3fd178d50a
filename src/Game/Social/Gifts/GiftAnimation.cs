namespace Strivane.Game;

/// <summary>The gifts that stand at the seats of a match. Without gifts none does.</summary>
public static class GiftAnimation
{
    public static void DestroyGift(bool isSelf) { }

    public static void DestroyGiftForUserID(string userId) { }
}
