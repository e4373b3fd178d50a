namespace Strivane.Game.Modes.Legacy;

/// <summary>The ring around a striker that may be aimed.</summary>
public sealed class SVStrikerHighlighter(StrikerHighLighter ring)
{
    public void Show() => ring.Active = true;
    public void Hide() => ring.Hide();
    public void NormalScaled() => ring.NormalScaled();
    public void PressedScaled() => ring.PressedScaled();
}
