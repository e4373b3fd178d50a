using System.Numerics;

namespace Strivane.Game;

/// <summary>The treasure box of a match: what the players have paid in, until it flies to who has won it.</summary>
public sealed class Pot : Node
{
    readonly Image box;
    readonly Box light;

    public Pot() : base("TreasureBox")
    {
        Add(light = new Box("Light") { Fill = Palette.LampGlow, Place = Place.Fill(-70, -70, -70, -70) });
        Add(box = new Image("box"));
        IsFull = true;
    }

    public bool IsFull
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            light.Active = value;
            box.Name = value ? "boxFull" : "boxEmpty";
            box.Picture = value ? "chest-gold-open" : "chest-gold";
            if (Visible) box.ScaleTo(1.12f, 1, 0.3f, Ease.OutBack);
        }
    }

    /// <summary>Lets the coins fly to one point of the canvas, or to several at once.</summary>
    public void PayOut(params FlightEnd[] to)
    {
        var coins = CoinAnimator.Instance;
        var from = CanvasMiddle;
        FindUp<MatchScene>()?.pSoundHandler.Play((int)SoundClips.CoinCollect, SoundClips.CoinCollect);
        if (to.Length == 1) coins.StartCoinAnimation(from, to[0], argIsCoin: true);
        else if (to.Length == 2) coins.StartCoinAnimation(from, to[0], from, to[1], argIsCoin: true);
        else if (to.Length > 2) coins.TeamupDrawCoinAnimation(from, to[0], to[1], to[2], to[^1]);
    }
}
