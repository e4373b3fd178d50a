namespace Strivane.Server;

/// <summary>
/// Counts what each address has of a thing, and gives none more than its share. If all together have too much, one of whoever has
/// most is ended: so nobody keeps the others out, from however many addresses he comes.
/// </summary>
sealed class Shares(int most, int mostOfAll = int.MaxValue)
{
    readonly Dictionary<string, Holder> holders = [];
    readonly Dictionary<string, int> ofRegions = [];
    int count;

    /// <summary>To be disposed of when it is over; null if this address has its share already.</summary>
    /// <param name="end">Ends the thing itself.</param>
    public IDisposable? Take(string address, Action? end = null)
    {
        if (address == "") return new Share(null, "", null);
        Action? endOfAnother = null;
        LinkedListNode<Action?> share;
        lock (holders)
        {
            var own = holders.GetValueOrDefault(address) ?? new(address, Sender.RegionOf(address), []);
            if (own.Shares.Count >= most) return null;
            if (count >= mostOfAll)
            {
                if (HeavierThan(own) is not { } heaviest) return null;
                var last = heaviest.Shares.Last!;
                endOfAnother = last.Value;
                Remove(heaviest, last);
            }
            holders[address] = own;
            share = own.Shares.AddLast(end);
            ofRegions[own.Region] = ofRegions.GetValueOrDefault(own.Region) + 1;
            count++;
        }
        endOfAnother?.Invoke();
        return new Share(this, address, share);
    }

    /// <summary>
    /// The address that has most, if it has more than this one will have. Whole regions are compared first: somebody may have one to
    /// himself, and with it thousands of addresses. So who comes from the heaviest region takes nothing from the others.
    /// </summary>
    Holder? HeavierThan(Holder own)
    {
        var (region, all) = ofRegions.MaxBy(static entry => entry.Value);
        if (all > ofRegions.GetValueOrDefault(own.Region) + 1) return HeaviestOf(region);
        var neighbour = HeaviestOf(own.Region);
        return neighbour?.Shares.Count > own.Shares.Count + 1 ? neighbour : null;
    }

    Holder? HeaviestOf(string region) =>
        holders.Values.Where(holder => holder.Region == region).MaxBy(static holder => holder.Shares.Count);

    void GiveBack(string address, LinkedListNode<Action?> share)
    {
        lock (holders)
            if (share.List != null) Remove(holders[address], share);
    }

    void Remove(Holder holder, LinkedListNode<Action?> share)
    {
        holder.Shares.Remove(share);
        if (holder.Shares.Count == 0) holders.Remove(holder.Address);
        count--;
        if (--ofRegions[holder.Region] == 0) ofRegions.Remove(holder.Region);
    }

    sealed record Holder(string Address, string Region, LinkedList<Action?> Shares);

    sealed class Share(Shares? from, string address, LinkedListNode<Action?>? share) : IDisposable
    {
        public void Dispose() => from?.GiveBack(address, share!);
    }
}
