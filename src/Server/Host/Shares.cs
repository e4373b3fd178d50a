namespace Strivane.Server;

/// <summary>
/// Counts what each address has of a thing, and gives none more than its share. If all together have too much, one of whoever has
/// most is ended: so nobody keeps the others out, from however many addresses he comes.
/// </summary>
sealed class Shares(int most, int mostOfAll = int.MaxValue)
{
    readonly Dictionary<string, Holder> addresses = [], regions = [];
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
            own = addresses.GetValueOrDefault(address) ?? new(address, RegionOf(address), ++comers);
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
            addresses[address] = own;
            regions[own.Whole!.Name] = own.Whole;
        }
        endOfAnother?.Invoke();
        return new Share(this, own, share);
    }

    Holder RegionOf(string address)
    {
        var name = Sender.RegionOf(address);
        return regions.GetValueOrDefault(name) ?? new(name, all, ++comers);
    }

    /// <summary>
    /// The address that has most, if it has more than this one will have. Whole regions are compared first: somebody may have one to
    /// himself, and with it thousands of addresses. So who comes from the heaviest region takes nothing from the others.
    /// </summary>
    Holder? HeavierThan(Holder own)
    {
        var region = all.Parts.Max!;
        if (region.Count > own.Whole!.Count + 1) return region.Parts.Max;
        var neighbour = own.Whole.Parts.Max;
        return neighbour?.Count > own.Count + 1 ? neighbour : null;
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
        if (holder.Count == 0) addresses.Remove(holder.Name);
        if (holder.Whole!.Count == 0) regions.Remove(holder.Whole.Name);
    }

    /// <summary>An address, its region, or all of them.</summary>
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
