namespace Strivane.Game;

/// <summary>The coins that three stars bring. It fades when they are out of reach, and stays away from a level without any.</summary>
public sealed class RewardPill : Well
{
    readonly Node content;
    readonly Figure coinCountText;

    public RewardPill() : base("Reward")
    {
        Active = false;
        Add(content = new Row("Content") { Gap = 18, Place = Place.At(0, 0, 0, 64) });
        content.Add(new Stars("Stars", TrickShotProgress.MostStars, size: 34, step: 36));
        content.Add(coinCountText = new Figure("coinCountText", Letter.Title) { Place = Place.At(0, 0, 0, 64) });
    }

    public int Amount
    {
        set
        {
            Active = value > 0;
            coinCountText.Text = Constant.ViewFormatPrize(value);
        }
    }
    public bool IsWithinReach { set => content.Alpha = value ? 1 : 0.5f; }

    protected override void OnResize()
    {
        Radius = Height / 2;
        content.Scale = MathF.Sqrt(Height / 64);
    }
}
