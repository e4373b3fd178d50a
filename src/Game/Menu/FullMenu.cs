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
        var panels = Filled(MenuPanels.Makers, static _ => new Node());
        panels[MainMenuUIPanelState.MainMenuScreen] = static () => new MainMenuScreen(Filled(MenuParts.Makers, Sketch));
        return new MenuScene(panels);
    }

    static Dictionary<TKey, Func<T>> Filled<TKey, T>(IReadOnlyDictionary<TKey, Func<T>> built, Func<TKey, T> blank) where TKey : struct, Enum =>
        Enum.GetValues<TKey>().ToDictionary(static key => key, key => built.GetValueOrDefault(key) ?? (() => blank(key)));

    static Node Sketch(MenuPart part) => part switch
    {
        MenuPart.Profile => new PlayerPlate("Profile", "Mira", 12, 0.64f) { Avatar = { Picture = "avatar-1", Frame = "frame-brass" } },
        MenuPart.FreeRewards => new LinkCard("FreeRewards", "gift", "Free rewards", "2 ready"),
        _ => Chests(),
    };

    static Row Chests()
    {
        var chests = new Row("Chests") { Gap = 9, Fits = false, Across = 0 };
        chests.Add(new ChestSlot("Chest1")).ShowReady("chest-gold", "Open");
        chests.Add(new ChestSlot("Chest2")).ShowOpening("chest-silver", "2 h 14 m");
        chests.Add(new ChestSlot("Chest3")).ShowLocked("chest-bronze", "4 h");
        chests.Add(new ChestSlot("Chest4")).ShowEmpty("Win a match");
        return chests;
    }

    sealed class BlankPopup : PriorityPanel;
}
