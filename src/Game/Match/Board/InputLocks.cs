namespace Strivane.Game;

/// <summary>Who keeps the hand off the striker. Screens, banners and power-ups each hold their own lock, so none opens another's.</summary>
public sealed class InputLocks
{
    readonly List<Node> holders = [], covers = [];

    public bool IsHeld => holders.Exists(static holder => holder.Alive) || covers.Exists(static cover => cover.Visible);

    /// <summary>Locks until the owner releases it or is destroyed. Holding twice is holding once.</summary>
    public void Hold(Node owner) => Note(holders, owner);

    public void Release(Node owner) => holders.Remove(owner);

    /// <summary>Locks whenever a node is visible.</summary>
    public void While(Node cover) => Note(covers, cover);

    static void Note(List<Node> nodes, Node node)
    {
        nodes.RemoveAll(other => other == node || !other.Alive);
        nodes.Add(node);
    }
}
