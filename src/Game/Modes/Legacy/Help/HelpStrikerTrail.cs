namespace Strivane.Game.Modes.Legacy;

/// <summary>The trail behind the help scene's striker.</summary>
public sealed class HelpStrikerTrail(StrikerTrailHandler trail)
{
    public void Show() => trail.Show();
    public void Hide() => trail.Hide();
}
