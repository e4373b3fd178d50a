/*
 * Gives each placement its type, unit id, status, logging and access to the network, with a helper
 * that puts a call off to the end of the frame. Subclasses hold the advert and define when it is
 * available.
 */
namespace Strivane.Game;

/// <summary>One of our places at the first network, and how its advert fares.</summary>
public abstract class PrimaryPlacement(string name, AdType type, AdHandlerPlacements placement) : Node(name)
{
    protected readonly AdType type = type;
    protected AdStatus adStatus;
    protected string adUnitId = "";

    public abstract bool IsAdAvailable { get; }

    protected static AdController Ads => AdController.instance;
    protected IPrimaryNetwork Network => App.Get<IPrimaryNetwork>();

    /// <summary>
    /// Requests must come after waking, since they hand this id to the network.
    /// </summary>
    protected override void OnWake() => adUnitId = AdUnits.Of(type, placement);

    protected void Log(string step) => Ads.SetLogText($"{type} {adUnitId}: {step}");
    protected void Log(AdEvent happened, string more) => Log($"{happened} {more}");

    protected void AtFrameEnd(Action call)
    {
        Run(Steps());

        IEnumerable<Wait> Steps()
        {
            yield return Wait.EndOfFrame;
            call();
        }
    }
}
