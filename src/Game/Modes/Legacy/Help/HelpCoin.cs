using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The one puck that the help scene wants pocketed. It is seen from the second step on.</summary>
public sealed class HelpCoin : HelpPiece
{
    public HelpCoin(SVHelpController help) : base("CoinToBePot", help, help.World.AddPuck(Tags.White, help.coinInitialPos), CarromItemTag.W)
    {
        Active = Picture.enabled = false;
        help.World.Stepping += () => Body.velocity *= 0.99f;
    }

    public bool IsMovingCoin(Vector3 position) => HasMoved(position);

    protected override void OnShow() => Picture.enabled = true;

    protected override void OnDestroy() => Picture.enabled = Body.enabled = false;
}
