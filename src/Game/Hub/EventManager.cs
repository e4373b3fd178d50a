namespace Strivane.Game;

/// <summary>Events by key: one part of the game announces, any number of others react, and none knows the other.</summary>
public sealed class EventManager() : Node("EventManager")
{
    readonly Dictionary<object, List<Delegate>> eventDictionary = [];

    public static EventManager Instance => App.Current.Get<EventManager>();

    /// <summary>Adds a handler with none to four arguments.</summary>
    public void RegisterEvent(object eventName, Delegate handler)
    {
        if (!eventDictionary.TryGetValue(eventName, out var handlers)) eventDictionary[eventName] = handlers = [];
        handlers.Add(handler);
    }

    /// <summary>Removes the handler once, as added last.</summary>
    public void UnRegisterEvent(object eventName, Delegate handler)
    {
        if (GetDelegate(eventName) is { } handlers && handlers.LastIndexOf(handler) is >= 0 and var last) handlers.RemoveAt(last);
    }

    public void ExecuteEvent(object eventName) => Call<Action>(eventName, handler => handler());
    public void ExecuteEvent<T>(object eventName, T value) => Call<Action<T>>(eventName, handler => handler(value));
    public void ExecuteEvent<T1, T2>(object eventName, T1 a, T2 b) => Call<Action<T1, T2>>(eventName, handler => handler(a, b));
    public void ExecuteEvent<T1, T2, T3>(object eventName, T1 a, T2 b, T3 c) =>
        Call<Action<T1, T2, T3>>(eventName, handler => handler(a, b, c));
    public void ExecuteEvent<T1, T2, T3, T4>(object eventName, T1 a, T2 b, T3 c, T4 d) =>
        Call<Action<T1, T2, T3, T4>>(eventName, handler => handler(a, b, c, d));

    public List<Delegate>? GetDelegate(object eventName) => eventDictionary.GetValueOrDefault(eventName);

    public void ClearTable() => eventDictionary.Clear();

    protected override void OnDestroy() => ClearTable();

    // Handlers of another signature, and those of destroyed nodes, are passed over.
    void Call<THandler>(object eventName, Action<THandler> call) where THandler : Delegate
    {
        foreach (var handler in GetDelegate(eventName)?.ToArray() ?? [])
            if (handler is THandler fitting && handler.Target is not Node { Alive: false }) call(fitting);
    }
}
