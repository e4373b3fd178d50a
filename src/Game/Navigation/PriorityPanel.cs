namespace Strivane.Game;

/// <summary>A popup of the queue. It fills the screen; the queue darkens what lies behind it, opens it and closes it.</summary>
public abstract class PriorityPanel : Node, ITakesBack
{
    public PriorityPanelState State { get; internal set; }

    /// <summary>On its way out: it takes no touches any more.</summary>
    public bool Closing { get; internal set; }

    public void Close(PopupAnimationType how = PopupAnimationType.Default) =>
        PopupPriority.Instance?.ShowPopup(new(State, entry: false, how));

    /// <summary>The back key, while this popup is open.</summary>
    protected internal virtual void OnClickBack() => Close();

    void ITakesBack.OnClickBack() => PopupPriority.Instance?.OnclickEscPriority(this);

    /// <summary>For previews: the popup as it looks when it is open.</summary>
    protected static Node Opened(PriorityPanel popup)
    {
        var root = new Node();
        root.Add(new Background());
        root.Add(new Dim());
        root.Add(popup);
        return root;
    }
}
