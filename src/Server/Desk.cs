using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// Does all work, a piece at a time and in order. A piece happens whole or not at all. What waits is done as one batch, stored
/// with one commit, and only then told.
/// </summary>
sealed class Desk(Store store, Action<string, Exception> failed)
{
    readonly Queue<Piece> waiting = [];
    readonly SortedSet<Alarm> alarms = new(Comparer<Alarm>.Create(static (one, other) =>
        (one.Due, one.Number).CompareTo((other.Due, other.Number))));
    readonly List<Piece> batch = [];
    readonly List<Action> effects = [], news = [];
    long alarmsSet;
    int newsBefore;
    bool working;

    public DateTime Now { get; set; }

    /// <summary>When there is work to do, if no more comes.</summary>
    public DateTime? NextDue
    {
        get
        {
            if (waiting.Count > 0 || news.Count > 0) return Now;
            return alarms.Min?.Due;
        }
    }

    /// <summary>Work for the next batch; <paramref name="instead"/> is done if it throws, or can't be stored.</summary>
    public void Add(string name, Action work, Action<Exception>? instead = null) => waiting.Enqueue(new(name, work, instead));

    public Alarm At(DateTime due, Action work)
    {
        var alarm = new Alarm(this, due, alarmsSet++, work);
        Then(() => alarms.Add(alarm));
        return alarm;
    }

    internal void Forget(Alarm alarm) => alarms.Remove(alarm);

    /// <summary>Done as soon as the piece under way has ended well.</summary>
    public void Then(Action effect)
    {
        if (working) effects.Add(effect);
        else effect();
    }

    /// <summary>Done after the commit, if the piece under way ends well.</summary>
    public void Tell(Action telling) => news.Add(telling);

    /// <summary>The same, but before all else that this piece tells.</summary>
    public void TellFirst(Action telling) => news.Insert(working ? newsBefore : news.Count, telling);

    public void Step()
    {
        while (alarms.Min is { } alarm && alarm.Due <= Now)
        {
            alarms.Remove(alarm);
            Add("an alarm", () => alarm.Work?.Invoke());
        }
        while (waiting.TryDequeue(out var piece)) Try(piece);
        Commit();

        // Telling may bring more to tell, such as a line that closes: that waits for its own batch.
        var count = news.Count;
        for (var i = 0; i < count; i++) Guard("telling", news[i]);
        news.RemoveRange(0, count);
    }

    /// <summary>Does a piece at once, and lets through what it throws. Inside another piece it is just a part of that.</summary>
    public void Do(Action work)
    {
        if (working)
        {
            work();
            return;
        }
        working = true;
        newsBefore = news.Count;
        try
        {
            work();
            foreach (var player in store.InHand<Player>()) player.Book(store, Now);
            store.Keep();
        }
        catch
        {
            store.Undo();
            effects.Clear();
            news.RemoveRange(newsBefore, news.Count - newsBefore);
            throw;
        }
        finally
        {
            working = false;
        }
        Action[] done = [.. effects];
        effects.Clear();
        foreach (var effect in done) Guard("what follows a piece of work", effect);
    }

    void Try(Piece piece)
    {
        batch.Add(piece);
        try
        {
            Do(piece.Work);
        }
        catch (Exception fault)
        {
            // A refusal that nobody hears is a mistake as well.
            if (fault is not Refused || piece.Instead == null) failed(piece.Name, fault);
            Guard(piece.Name, () => piece.Instead?.Invoke(fault));
        }
    }

    void Commit()
    {
        try
        {
            store.Commit();
        }
        catch (SqliteException fault)
        {
            failed("the commit", fault);
            news.Clear();
            foreach (var piece in batch) Guard(piece.Name, () => piece.Instead?.Invoke(fault));
        }
        batch.Clear();
    }

    void Guard(string name, Action call)
    {
        try { call(); }
        catch (Exception fault) { failed(name, fault); }
    }

    sealed record Piece(string Name, Action Work, Action<Exception>? Instead);
}
