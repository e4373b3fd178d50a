namespace Strivane.Carrom;

/// <summary>What an edit of the sandbox's board was.</summary>
public enum SBUndoType { Place, Move, Trash, CenterCircle, Clear }

/// <summary>An edit, and the board on its other side: the pucks that lay there, and where.</summary>
public sealed record SBUndoHistoryData(SBUndoType action, Coin[] entities, Vec2[] positions);

/// <summary>
/// The edits of a board, to be undone and redone. Each keeps the whole board, so every puck comes back as the body that it was.
/// </summary>
public sealed class SBUndoHistory(SandboxBoard board)
{
    readonly Stack<SBUndoHistoryData> history = [], redoHistory = [];

    public bool CanUndo => history.Count > 0;
    public bool CanRedo => redoHistory.Count > 0;

    /// <summary>To be called before the board is changed.</summary>
    public void Push(SBUndoType action)
    {
        history.Push(Snapshot(action));
        redoHistory.Clear();
    }

    public void Undo() => Swap(history, redoHistory);
    public void Redo() => Swap(redoHistory, history);

    public void ClearHistory()
    {
        history.Clear();
        redoHistory.Clear();
    }

    SBUndoHistoryData Snapshot(SBUndoType action) => new(action, [.. board.Placed], [.. board.Placed.Select(static puck => puck.ipos)]);

    void Swap(Stack<SBUndoHistoryData> from, Stack<SBUndoHistoryData> to)
    {
        if (!from.TryPop(out var entry)) return;
        to.Push(Snapshot(entry.action));
        board.DisableAllEntities();
        foreach (var (puck, position) in entry.entities.Zip(entry.positions)) board.Put(puck, position);
    }
}
