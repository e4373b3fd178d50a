namespace Strivane.Game;

/// <summary>The answer to an emoji of the first match.</summary>
public sealed class FTUECoinResponse
{
    public EmojiEmitResponse? d;
}
