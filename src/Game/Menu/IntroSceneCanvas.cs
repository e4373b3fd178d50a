namespace Strivane.Game;

/// <summary>The canvas of the main menu, with the table of its panels.</summary>
public sealed partial class IntroSceneCanvas : Node
{
    const int AbovePanels = 1;

    readonly IReadOnlyDictionary<MainMenuUIPanelState, Func<Node>> makers;
    readonly Dictionary<MainMenuUIPanelState, Node> made = [];

    /// <summary>Darkens what lies behind a panel that doesn't fill the screen.</summary>
    public readonly Dim bgBlackPannel;

    public IntroSceneCanvas(IReadOnlyDictionary<MainMenuUIPanelState, Func<Node>> panels) : base("Canvas")
    {
        makers = panels;
        Add(new Background());
        Online = Add(new Node("Online"));
        bgBlackPannel = Online.Add(new Dim { Name = "BlackBg", Active = false, Alpha = 0 });
    }

    public static IntroSceneCanvas? GetInstance() => App.Current.Find<IntroSceneCanvas>();

    /// <summary>The panels made so far: each when it's first asked for, the others soon after the menu has shown.</summary>
    public IReadOnlyDictionary<MainMenuUIPanelState, Node> dictUIPanels => made;

    /// <summary>Explains the two kinds of game, above whichever panel asks.</summary>
    public PanelTypeInfo panelTypeInfo => field ??= AddAbove(new PanelTypeInfo());

    internal Node Online { get; }

    /// <summary>The panel of a state; null if there is none yet.</summary>
    public Node? GetPanel(MainMenuUIPanelState state)
    {
        if (made.TryGetValue(state, out var panel) || !makers.TryGetValue(state, out var make)) return panel;
        panel = make();
        (panel.Name, panel.Active) = (state.ToString(), false);
        return made[state] = Online.Add(panel);
    }

    /// <summary>Adds what frames the panels, or covers them.</summary>
    internal T AddAbove<T>(T node) where T : Node
    {
        node.Layer = AbovePanels;
        return Online.Add(node);
    }

    protected override void OnShow()
    {
        App.Input.MultiTouch = false;
        EscHandeler.Instance?.OnClickBackOnline.Add(this, OnclickESc);
    }

    protected override void OnHide()
    {
        App.Input.MultiTouch = true;
        EscHandeler.Instance?.OnClickBackOnline.Remove(OnclickESc);
    }

    protected override void OnStart()
    {
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: true);
        Run(MakePanels());
    }

    IEnumerable<Wait> MakePanels()
    {
        foreach (var state in makers.Keys)
        {
            yield return Wait.Frame;
            GetPanel(state);
        }
    }
}
