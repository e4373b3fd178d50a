namespace Strivane.Game;

/// <summary>The prices of the gifts in a match. None can be sent so far.</summary>
public static class GiftAPI
{
    public static void FetchGiftConfig() { }
}
