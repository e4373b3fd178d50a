namespace Strivane.Stage;

/// <summary>
/// What happened, told to whoever asked. Handlers run in the order added; one added during a call waits for the next,
/// one removed during it, or whose owner is destroyed, isn't called any more.
/// </summary>
public abstract class SignalOf<THandler> : ISwept where THandler : Delegate
{
    Entry[] entries = [];
    bool isSwept;

    /// <summary>How many would hear it now.</summary>
    public int Count => entries.Count(static entry => entry.Holds);

    /// <summary>For who spreads the telling over time: the present handlers, each only if it still holds when its turn comes.</summary>
    public IEnumerable<THandler> Handlers => entries.Where(static entry => entry.Holds).Select(static entry => entry.Handler);

    public void Add(Node owner, THandler handler) => Add(new Entry(owner, handler, hidings: null));

    /// <summary>For an OnShow: the handler ends by itself when its owner is hidden.</summary>
    public void AddWhileShown(Node owner, THandler handler)
    {
        if (owner.Visible) Add(new Entry(owner, handler, owner.Hidings));
    }

    void Add(Entry added)
    {
        entries = [.. entries.Where(static entry => entry.Holds), added];
        // What a constructor listens to ends with it; what a node in the tree listens to may outlive it, and would hold its whole scene.
        var app = added.Owner.Tree;
        if (isSwept || app == null) return;
        isSwept = true;
        app.Swept.Add(new(this));
    }

    void ISwept.Sweep()
    {
        if (Array.Exists(entries, static entry => !entry.Holds)) entries = Array.FindAll(entries, static entry => entry.Holds);
    }

    /// <summary>Removes the last handler equal to this one, if any.</summary>
    public void Remove(THandler handler)
    {
        var entry = entries.LastOrDefault(entry => entry.Handler.Equals(handler));
        if (entry == null) return;
        entry.Removed = true;
        entries = [.. entries.Where(other => other != entry)];
    }

    public void Clear()
    {
        foreach (var entry in entries) entry.Removed = true;
        entries = [];
    }

    protected void Tell<TValue>(TValue value, Action<THandler, TValue> call)
    {
        foreach (var entry in entries)
        {
            if (!entry.Holds) continue;
            try { call(entry.Handler, value); }
            catch (Exception fault) { entry.Owner.App.Report(entry.Owner, fault); }
        }
    }

    /// <param name="hidings">It ends when its owner has been hidden more often than that; null: it holds all his life.</param>
    sealed class Entry(Node owner, THandler handler, int? hidings)
    {
        public readonly Node Owner = owner;
        public readonly THandler Handler = handler;
        public bool Removed;
        public bool Holds => !Removed && Owner.Alive && (hidings == null || Owner.Hidings == hidings);
    }
}

/// <inheritdoc/>
public sealed class Signal : SignalOf<Action>
{
    public void Raise() => Tell(0, static (handler, _) => handler());
}

/// <inheritdoc/>
public sealed class Signal<T> : SignalOf<Action<T>>
{
    public void Raise(T value) => Tell(value, static (handler, value) => handler(value));
}

/// <inheritdoc/>
public sealed class Signal<T1, T2> : SignalOf<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second) => Tell((first, second), static (handler, values) => handler(values.first, values.second));
}

/// <inheritdoc/>
public sealed class Signal<T1, T2, T3> : SignalOf<Action<T1, T2, T3>>
{
    public void Raise(T1 first, T2 second, T3 third) =>
        Tell((first, second, third), static (handler, values) => handler(values.first, values.second, values.third));
}
