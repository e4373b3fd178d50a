namespace Strivane.Server;

/// <summary>
/// Counts what each address has of a thing, and gives none more than its share. If all together have too much, one of whoever has
/// most is ended: so nobody keeps the others out, from however many addresses he comes.
/// </summary>
sealed class Shares(int most, int mostOfAll = int.MaxValue)
{
    readonly Dictionary<string, Holder> holders = [];
    readonly Holder all = new("", null, 0);
    long comers;

    /// <summary>To be disposed of when it is over; null if this address has its share already.</summary>
    /// <param name="end">Ends the thing itself.</param>
    public IDisposable? Take(string address, Action? end = null)
    {
        if (address == "") return new Share(null, all, null);
        Action? endOfAnother = null;
        Holder own;
        LinkedListNode<Action?> share;
        lock (all)
        {
            own = holders.GetValueOrDefault(address) ?? Welcome(address);
            if (own.Count >= most) return null;
            if (all.Count >= mostOfAll)
            {
                if (HeavierThan(own) is not { } heaviest) return null;
                var last = heaviest.Shares.Last!;
                endOfAnother = last.Value;
                Remove(heaviest, last);
            }
            share = own.Shares.AddLast(end);
            own.Grow(1);
            for (var holder = own; holder != all; holder = holder.Whole!) holders[holder.Name] = holder;
        }
        endOfAnother?.Invoke();
        return new Share(this, own, share);
    }

    Holder Welcome(string address)
    {
        var holder = all;
        foreach (var name in Sender.BlocksOf(address)) holder = holders.GetValueOrDefault(name) ?? new(name, holder, ++comers);
        return holder;
    }

    /// <summary>
    /// The address that has most, if it has more than this one will have. Whole regions are compared first, then households: somebody
    /// may have one to himself, and with it thousands of addresses. So who comes from the heaviest takes nothing from the others.
    /// </summary>
    Holder? HeavierThan(Holder own)
    {
        if (own == all) return null;
        var heavier = HeavierThan(own.Whole!);
        if (heavier != null) return heavier;
        var neighbour = own.Whole!.Parts.Max;
        return neighbour?.Count > own.Count + 1 ? neighbour.Heaviest : null;
    }

    void GiveBack(Holder holder, LinkedListNode<Action?> share)
    {
        lock (all)
            if (share.List != null) Remove(holder, share);
    }

    void Remove(Holder holder, LinkedListNode<Action?> share)
    {
        holder.Shares.Remove(share);
        holder.Grow(-1);
        for (; holder != all; holder = holder.Whole!)
            if (holder.Count == 0) holders.Remove(holder.Name);
    }

    /// <summary>An address, a block in which it lies, or all of them.</summary>
    /// <param name="number">Of those who have the same, who came last counts as the heaviest.</param>
    sealed class Holder(string name, Holder? whole, long number) : IComparable<Holder>
    {
        readonly long number = number;

        public string Name => name;
        public Holder? Whole => whole;
        public int Count { get; private set; }
        public LinkedList<Action?> Shares { get; } = [];

        /// <summary>Those who have something, always in order: whoever floods the doors has the heaviest looked for each time.</summary>
        public SortedSet<Holder> Parts { get; } = [];

        public Holder Heaviest => Parts.Max?.Heaviest ?? this;

        public void Grow(int by)
        {
            whole?.Parts.Remove(this);
            Count += by;
            if (Count > 0) whole?.Parts.Add(this);
            whole?.Grow(by);
        }

        public int CompareTo(Holder? other) => (Count, number).CompareTo((other!.Count, other.number));
    }

    sealed class Share(Shares? from, Holder holder, LinkedListNode<Action?>? share) : IDisposable
    {
        public void Dispose() => from?.GiveBack(holder, share!);
    }
}
