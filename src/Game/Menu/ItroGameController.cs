namespace Strivane.Game;

/// <summary>The controller of the main menu: it holds the canvas and what frames its panels.</summary>
public sealed class ItroGameController : Node
{
    public const float CountingTime = 1;

    public readonly UIMainMenuHeader uiMainMenuHeader;
    public readonly UIMainMenuFooter uiMainMenuFooter;

    public ItroGameController(IReadOnlyDictionary<MainMenuUIPanelState, Func<Node>> panels) : base("GameController")
    {
        Add(new EscHandeler());
        Add(new LoadUnloadOnlineModePannel());
        Add(new PopupManager());
        var canvas = Add(new IntroSceneCanvas(panels));
        uiMainMenuHeader = canvas.AddAbove(new UIMainMenuHeader());
        uiMainMenuHeader.Hide();
        uiMainMenuFooter = canvas.AddAbove(new UIMainMenuFooter { Active = false });
    }

    public static ItroGameController? GetInstance() => App.Current.Find<ItroGameController>();

    /// <summary>Counts a pill from one amount to another.</summary>
    public static void TextAnimation(CurrencyPill text, long amount, long finalAmount)
    {
        text.Amount = amount;
        text.CountTo(finalAmount, CountingTime);
    }
}
