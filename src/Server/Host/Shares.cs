using System.Runtime.InteropServices;

namespace Strivane.Server;

/// <summary>
/// Counts what each address has of a thing, and gives none more than its share. If all together have too much, one of whoever has
/// most is ended: so nobody keeps the others out, from however many addresses he comes.
/// </summary>
sealed class Shares(int most, int mostOfAll = int.MaxValue)
{
    readonly Dictionary<string, LinkedList<Action?>> taken = [];
    int count;

    /// <summary>To be disposed of when it is over; null if this address has its share already.</summary>
    /// <param name="end">Ends the thing itself.</param>
    public IDisposable? Take(string address, Action? end = null)
    {
        if (address == "") return new Share(null, "", null);
        Action? endOfAnother = null;
        LinkedListNode<Action?> share;
        lock (taken)
        {
            var own = taken.GetValueOrDefault(address)?.Count ?? 0;
            if (own >= most) return null;
            if (count >= mostOfAll)
            {
                var (heaviest, others) = taken.MaxBy(static entry => entry.Value.Count);
                if (own + 1 >= others.Count) return null;
                endOfAnother = others.Last!.Value;
                Remove(heaviest, others.Last);
            }
            ref var shares = ref CollectionsMarshal.GetValueRefOrAddDefault(taken, address, out _);
            share = (shares ??= []).AddLast(end);
            count++;
        }
        endOfAnother?.Invoke();
        return new Share(this, address, share);
    }

    void GiveBack(string address, LinkedListNode<Action?> share)
    {
        lock (taken)
            if (share.List != null) Remove(address, share);
    }

    void Remove(string address, LinkedListNode<Action?> share)
    {
        var shares = share.List!;
        shares.Remove(share);
        count--;
        if (shares.Count == 0) taken.Remove(address);
    }

    sealed class Share(Shares? from, string address, LinkedListNode<Action?>? share) : IDisposable
    {
        public void Dispose() => from?.GiveBack(address, share!);
    }
}
