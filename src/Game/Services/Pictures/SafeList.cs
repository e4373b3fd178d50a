/*
 * Wraps a plain list behind a forgiving indexer. Reads and writes both ask Holds first; outside
 * the range a read falls back on index 0, while a write changes nothing and logs an error.
 */
using System.Collections;

namespace Strivane.Game;

/// <summary>A list that answers its first element for every index outside of it.</summary>
public sealed class SafeList<T> : IEnumerable<T>
{
    readonly List<T> list = [];

    public int Count => list.Count;

    public T this[int index]
    {
        // With three elements, -1 and 3 both give element 0. An empty list has none, so reading it
        // throws.
        get => list[Holds(index) ? index : 0];
        set
        {
            if (Holds(index)) list[index] = value;
            else App.Current.Log.Error("ArgumentOutOfRange: Failed to insert into list");
        }
    }

    public void Add(T item) => list.Add(item);
    public void AddRange(IEnumerable<T> items) => list.AddRange(items);
    public bool Remove(T item) => list.Remove(item);
    public void RemoveAt(int index) => list.RemoveAt(index);
    public void Clear() => list.Clear();

    public IEnumerator<T> GetEnumerator() => list.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    bool Holds(int index) => index >= 0 && index < Count;
}
