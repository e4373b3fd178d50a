namespace Strivane.Game;

/// <summary>The real menu as it is once every feature is built, for previews, tests and benchmarks: what isn't built yet is a blank.</summary>
public static class FullMenu
{
    /// <summary>Gives the running game every popup and scene, and answers a menu with every panel.</summary>
    public static MenuScene Make()
    {
        var app = App.Current;
        foreach (var scene in (string[])["Sandbox", "Teamup"])
            if (!app.Scenes.Has(scene)) app.Scenes.Register(scene, static () => new Node());
        app.Get<PopupPriority>().Destroy();
        app.Root.Add(new PopupPriority(Filled(PriorityPanels.Makers, static _ => new BlankPopup())));
        return new MenuScene(Filled(MenuPanels.Makers, static _ => new Node()));
    }

    static Dictionary<TKey, Func<T>> Filled<TKey, T>(IReadOnlyDictionary<TKey, Func<T>> built, Func<TKey, T> blank) where TKey : struct, Enum =>
        Enum.GetValues<TKey>().ToDictionary(static key => key, key => built.GetValueOrDefault(key) ?? (() => blank(key)));

    sealed class BlankPopup : PriorityPanel;
}
