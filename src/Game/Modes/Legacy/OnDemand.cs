namespace Strivane.Game.Modes.Legacy;

/// <summary>For what exists only once it is asked for, and then until its scene ends.</summary>
static class OnDemand
{
    public static T Get<T>() where T : Node, new() => App.Current.Find<T>() ?? App.Current.Root.Add(new T());
}
