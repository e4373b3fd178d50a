namespace Strivane.Game;

/// <summary>The screens of a match, of which one is shown. They are its children, by the names of <see cref="Screens"/>.</summary>
public class InGameUIHandler() : Node("InGameUIHandler")
{
    readonly Dictionary<Screens, Node> dictScreen = [];
    readonly Dictionary<Screens, Screens> dictPrevScreenInfo = [];

    public static InGameUIHandler? instance => App.Current.Find<InGameUIHandler>();

    /// <summary>The back key; a screen listens while it is shown.</summary>
    public Signal onBackKey { get; } = new();

    public Screens currScreen { get; private set; } = Screens.None;

    protected override void OnWake()
    {
        for (var screen = Screens.None + 1; screen < Screens.End; screen++)
        {
            var node = Children.FirstOrDefault(child => child.Name == screen.ToString());
            if (node != null) RegisterScreen(screen, node);
        }
    }

    protected override void OnShow() => App.Get<BackKey>().Screens.AddWhileShown(this, onBackKey.Raise);

    public void RegisterScreen(Screens screen, Node node)
    {
        dictScreen[screen] = node;
        dictPrevScreenInfo[screen] = screen;
    }

    public void GoNext(Screens nextScreen, ScreenLoadType loadType)
    {
        if (nextScreen == currScreen) return;
        var prev = currScreen;
        ScreenSetActive(prev, false);
        currScreen = nextScreen;
        if (prev != Screens.None && nextScreen != Screens.None && loadType != ScreenLoadType.HIDE_PREV_KEEP_FLAG_PREV)
            dictPrevScreenInfo[nextScreen] = loadType == ScreenLoadType.HIDE_PREV_UPDATE_FLAG_PREV ? prev : nextScreen;
        ScreenSetActive(nextScreen, true);
    }

    public void GoBack()
    {
        if (currScreen != Screens.None) GoNext(dictPrevScreenInfo[currScreen], ScreenLoadType.HIDE_PREV_KEEP_FLAG_PREV);
    }

    /// <summary>Whether the mode has such a screen: a button that leads to one shows only then.</summary>
    public bool Has(Screens screen) => Find($"{screen}") != null;

    public Node GetScreenObj(Screens screen) => dictScreen[screen];

    public Screens GetCurrScreen() => currScreen;

    public void ScreenSetActive(Screens screen, bool active)
    {
        if (screen != Screens.None) dictScreen[screen].Active = active;
    }
}
