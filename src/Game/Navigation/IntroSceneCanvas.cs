namespace Strivane.Game;

/// <summary>The canvas of the main menu, with the table of its panels.</summary>
public sealed partial class IntroSceneCanvas : Node
{
    /// <summary>The panels that are built.</summary>
    public readonly IReadOnlyDictionary<MainMenuUIPanelState, Node> dictUIPanels;

    /// <summary>Darkens what lies behind a panel that doesn't fill the screen.</summary>
    public readonly Dim bgBlackPannel;

    /// <summary>Explains the two kinds of game, above whichever panel asks.</summary>
    public readonly PanelTypeInfo panelTypeInfo;

    public IntroSceneCanvas(IReadOnlyDictionary<MainMenuUIPanelState, Func<Node>> panels) : base("Canvas")
    {
        Add(new Background());
        Online = Add(new Node("Online"));
        bgBlackPannel = Online.Add(new Dim { Name = "BlackBg", Active = false, Alpha = 0 });
        dictUIPanels = panels.OrderBy(static panel => panel.Key).ToDictionary(static panel => panel.Key, panel => AddPanel(panel.Key, panel.Value()));
        panelTypeInfo = Online.Add(new PanelTypeInfo());
    }

    public static IntroSceneCanvas? GetInstance() => App.Current.Find<IntroSceneCanvas>();

    internal Node Online { get; }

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

    protected override void OnStart() =>
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: true);

    Node AddPanel(MainMenuUIPanelState state, Node panel)
    {
        panel.Name = state.ToString();
        panel.Active = false;
        return Online.Add(panel);
    }
}
