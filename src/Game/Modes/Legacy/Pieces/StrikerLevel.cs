namespace Strivane.Game.Modes.Legacy;

/// <summary>The level of the older striker. All its strikers play alike, so it has nothing to do.</summary>
public sealed class StrikerLevel() : Node("StrikerLevel")
{
    public static StrikerLevel Instance => App.Current.Find<StrikerLevel>() ?? App.Current.Get<BaseController>().Add(new StrikerLevel());
}
