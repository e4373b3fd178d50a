using System.Runtime.InteropServices;

namespace Strivane.Server;

/// <summary>Counts what each address has of a thing, and gives none more than its share.</summary>
sealed class Shares(int most)
{
    readonly Dictionary<string, int> taken = [];

    /// <summary>To be disposed of when it is over; null if this address has its share already.</summary>
    public IDisposable? Take(string address)
    {
        if (address == "") return new Share(null, "");
        lock (taken)
        {
            ref var count = ref CollectionsMarshal.GetValueRefOrAddDefault(taken, address, out _);
            if (count >= most) return null;
            count++;
        }
        return new Share(this, address);
    }

    void GiveBack(string address)
    {
        lock (taken)
            if (--taken[address] == 0) taken.Remove(address);
    }

    sealed class Share(Shares? from, string address) : IDisposable
    {
        public void Dispose() => from?.GiveBack(address);
    }
}
