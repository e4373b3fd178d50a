namespace Strivane.Game.Inbox;

/// <summary>What the inbox's four windows share: they wait for their list, show it, or say that it is empty.</summary>
public abstract class InboxWindow : Node
{
    protected readonly Spinner loader = new("Loader") { Active = false };
    protected readonly EmptyNote nodata;

    protected InboxWindow(string name, string whenEmpty) : base(name)
    {
        Active = false;
        Add(nodata = new EmptyNote("NoData", "empty-inbox", whenEmpty) { Active = false });
        Add(loader);
    }

    /// <summary>The height of what it shows.</summary>
    public virtual float Tall => 360;

    protected static InboxManager Client => InboxManager.Instance;
}
