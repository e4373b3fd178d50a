using Material.Icons;

namespace Strivane.Game;

/// <summary>Another spin for a video, with how many of those are left today.</summary>
sealed class SpinAgainButton : PushButton
{
    readonly Badge txtTimesLeft;

    public SpinAgainButton() : base("btnSpinAgain", "_Spin again", Palette.Secondary)
    {
        Sign = MaterialIconKind.Video;
        Add(txtTimesLeft = new Badge("", counts: true) { X = -14, Y = -4 });
    }

    public void SetCappingOfSpinAgain(int argValue)
    {
        txtTimesLeft.Text = $"{Math.Max(0, argValue)}";
        Idle = argValue < 1;
    }
}
