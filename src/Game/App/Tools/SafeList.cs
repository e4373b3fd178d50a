/*
 * Wraps a List so that an index past the end reads element 0, while a write there is logged and
 * dropped.
 */
namespace Strivane.Game;

/// <summary>A list that answers its first element for every index past its end.</summary>
public sealed class SafeList<T>
{
    readonly List<T> list = [];

    public int Count => list.Count;

    public T this[int index]
    {
        // With three items, index 5 reads item 0. An empty list or a negative index still throws,
        // so check Count first.
        get => list[index < Count ? index : 0];
        set
        {
            if (index < Count) list[index] = value;
            else App.Current.Log.Error("ArgumentOutOfRange: Failed to insert into list");
        }
    }

    public void Add(T item) => list.Add(item);
    public void AddRange(IEnumerable<T> items) => list.AddRange(items);
    public bool Remove(T item) => list.Remove(item);
    public void RemoveAt(int index) => list.RemoveAt(index);
    public void Clear() => list.Clear();
}
