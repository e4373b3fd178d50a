using System.Numerics;

namespace Strivane.Stage;

/// <summary>The mouse while it only points: what would answer a click there, and since when. A finger takes it away.</summary>
public sealed class Pointer
{
    // A person hasn't seen yet what came under the resting pointer so short a time ago.
    const float Unseen = 0.15f;

    readonly App app;
    Node? met;
    double metAt, movedAt, aimedAt;
    Vector2 aim;    // where it came to rest, give or take what a hand slips
    bool hasMoved;
    int seen = -1;

    internal Pointer(App app) => this.app = app;

    /// <summary>Where it is on the canvas; null outside of the window, and while fingers play.</summary>
    public Vector2? At { get; private set; }

    /// <summary>The control that it points at.</summary>
    public Node? Node { get; private set; }

    /// <summary>What would take a click there, even if it does nothing now; null over what covers the window.</summary>
    public Node? Over { get; private set; }

    /// <summary>How it has to look.</summary>
    public Cursor Cursor { get; private set; }

    /// <summary>For how many seconds it has rested.</summary>
    public float Rest => (float)(app.Uptime - movedAt);

    internal void Move(Vector2 at)
    {
        if (At == at) return;
        if (At == null || !IsAtRest(at))
        {
            aim = at;
            aimedAt = app.Uptime;
        }
        At = at;
        movedAt = app.Uptime;
        hasMoved = true;
        Stir();
    }

    internal void Leave()
    {
        if (At == null) return;
        At = null;
        Stir();
    }

    /// <summary>Has it look anew at what lies under it.</summary>
    internal void Stir() => seen = -1;

    /// <summary>Looks again if anything has moved or changed since.</summary>
    internal void Frame()
    {
        if (seen == app.Changes) return;
        seen = app.Changes;
        Meet(At is { } at ? app.Root.Touched(at) : null);
        hasMoved = false;
        Over = met?.CoversWindow == false ? met : null;
        Node = Held() ?? (Answers(Over) ? Over : null);
        Cursor = Node?.Cursor ?? Cursor.Arrow;
    }

    /// <summary>Whether a node has come under the resting pointer only just now. A price must have been read, too.</summary>
    internal bool HasJustMet(Node? node, Vector2 at)
    {
        if (At == null || !IsAtRest(at)) return false;
        Meet(node);
        return metAt > aimedAt && app.Uptime - metAt < (node is Button { Spends: true } ? Steps.Unread : Unseen);
    }

    bool IsAtRest(Vector2 at) => Vector2.Distance(at, aim) < Touch.Still;

    /// <summary>What the hand itself has gone to is no surprise.</summary>
    void Meet(Node? node)
    {
        if (node == met) return;
        met = node;
        metAt = hasMoved ? 0 : app.Uptime;
    }

    /// <summary>What is dragged keeps the pointer, wherever that goes.</summary>
    Node? Held()
    {
        var held = app.Input.Touches.FirstOrDefault(static touch => touch.Phase < TouchPhase.Ended)?.Node;
        return held?.Cursor is Cursor.Sideways or Cursor.Text ? held : null;
    }

    bool Answers(Node? node)
    {
        if (node == null || node.Cursor == Cursor.Arrow) return false;
        var held = app.Input.Touches.FirstOrDefault(static touch => touch.Phase < TouchPhase.Ended);
        return held == null || held.Node == node;
    }
}
