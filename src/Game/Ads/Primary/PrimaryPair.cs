namespace Strivane.Game;

/// <summary>The two places that the first network has for a type: the high one, and the one that catches.</summary>
abstract class PrimaryPair<T> : Node where T : PrimaryPlacement
{
    protected readonly T placementHigh, placementCatch;

    protected PrimaryPair(string name, Func<AdHandlerPlacements, T> make) : base(name)
    {
        Add(placementHigh = make(AdHandlerPlacements.PrimaryHigh));
        Add(placementCatch = make(AdHandlerPlacements.PrimaryCatch));
    }

    protected T[] Both => [placementHigh, placementCatch];

    public bool IsAdAvailable(AdHandlerPlacements placement) => At(placement) is { IsAdAvailable: true };

    protected T? At(AdHandlerPlacements placement) => placement switch
    {
        AdHandlerPlacements.PrimaryHigh => placementHigh,
        AdHandlerPlacements.PrimaryCatch => placementCatch,
        _ => null,
    };
}
