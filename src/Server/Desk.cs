using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// Does all work, a piece at a time and in order. A piece happens whole or not at all. What waits is done as one batch, stored
/// with one commit, and only then told.
/// </summary>
sealed class Desk(Store store, Action<string, Exception> failed)
{
    /// <summary>Before what must happen is tried again, if it couldn't be stored.</summary>
    static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(1);

    readonly Queue<Piece> waiting = [];
    readonly SortedSet<Alarm> alarms = new(Comparer<Alarm>.Create(static (one, other) =>
        (one.Due, one.Number).CompareTo((other.Due, other.Number))));
    readonly List<Piece> batch = [];
    readonly List<Action> effects = [], news = [], remedies = [];
    long alarmsSet;
    int newsBefore;
    bool working, isDiskRefusing;

    public DateTime Now { get; set; }

    /// <summary>Why a piece hasn't happened that had ended well. The player may ask again.</summary>
    public static Refused Unstored { get; } = new("The server can't store anything right now. Try again in a moment.") { Status = 503 };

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

    /// <summary>For work that nobody would ask for again: the same, but if it can't be stored it is done a little later.</summary>
    public Action Surely(Action work) => () =>
    {
        IfUnstored(() => At(Now + untilNextTry, work));
        work();
    };

    public Alarm At(DateTime due, Action work)
    {
        var alarm = new Alarm(this, due, alarmsSet++, work);
        Then(() => alarms.Add(alarm));
        return alarm;
    }

    internal void Remember(Alarm alarm) => alarms.Add(alarm);

    /// <summary>False if it has gone off already.</summary>
    internal bool Forget(Alarm alarm) => alarms.Remove(alarm);

    /// <summary>Done as soon as the piece under way has ended well.</summary>
    public void Then(Action effect)
    {
        if (working) effects.Add(effect);
        else effect();
    }

    /// <summary>
    /// Done if the piece under way has ended well, but the disk refuses the batch: then nothing of that has happened, and this
    /// says so to what is kept in memory. The last one comes first.
    /// </summary>
    public void IfUnstored(Action remedy) => remedies.Add(remedy);

    /// <summary>Done after the commit, if the piece under way ends well.</summary>
    public void Tell(Action telling) => news.Add(telling);

    /// <summary>The same, but before all else that this piece tells.</summary>
    public void TellFirst(Action telling) => news.Insert(working ? newsBefore : news.Count, telling);

    public void Step()
    {
        while (alarms.Min is { } alarm && alarm.Due <= Now)
        {
            alarms.Remove(alarm);
            Add("an alarm", Surely(() => alarm.Work?.Invoke()));
        }
        while (waiting.TryDequeue(out var piece)) Try(piece);
        Commit();

        // Telling may bring more to tell, such as a line that closes: that waits for its own batch.
        var count = news.Count;
        for (var i = 0; i < count; i++) Guard("telling", news[i]);
        news.RemoveRange(0, count);
        remedies.Clear();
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
        var remediesBefore = remedies.Count;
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
            remedies.RemoveRange(remediesBefore, remedies.Count - remediesBefore);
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
            if (store.Commit()) isDiskRefusing = false;
        }
        catch (SqliteException fault)
        {
            // A full disk refuses all that its players do, and a log may stand on it, too.
            if (!isDiskRefusing) failed("the commit", fault);
            isDiskRefusing = true;
            news.Clear();
            Action[] undoing = [.. remedies];
            remedies.Clear();
            foreach (var remedy in undoing.Reverse()) Guard("what follows a refused commit", remedy);
            foreach (var piece in batch) Guard(piece.Name, () => piece.Instead?.Invoke(Unstored));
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
