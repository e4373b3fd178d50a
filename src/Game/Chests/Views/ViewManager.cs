namespace Strivane.Game;

/// <summary>Holds the screens of the chests, and tells those who wait for them whether one is open.</summary>
public sealed class ViewManager() : Node("ViewManager")
{
    /// <summary>From the lowest to the uppermost. Each is made when it is first asked for.</summary>
    static readonly (Type Type, Func<View> Make)[] _Views =
    [
        (typeof(ChestPopupView), static () => new ChestPopupView()),
        (typeof(ChestKeyView), static () => new ChestKeyView()),
        (typeof(UIProChestPurchaseView), static () => new UIProChestPurchaseView()),
        (typeof(UIPurchasableChestInfoPopup), static () => new UIPurchasableChestInfoPopup()),
        (typeof(AllCardShowcaseView), static () => new AllCardShowcaseView()),
        (typeof(CardShowcaseView), static () => new CardShowcaseView()),
        (typeof(UILoadingView), static () => new UILoadingView()),
    ];

    readonly Stack<View> history = [];
    View? currentView;

    /// <summary>Null outside the menu.</summary>
    static ViewManager? mInstance => App.Current.Find<GachaService>()?.pSystem?.Views;

    public static T? GetView<T>() where T : View
    {
        var layer = Array.FindIndex(_Views, static view => view.Type.IsAssignableTo(typeof(T)));
        var views = mInstance;
        if (views == null || layer < 0) return null;
        if (views.Children.FirstOrDefault(view => view.Layer == layer) is T made) return made;
        var view = (T)_Views[layer].Make();
        view.Layer = layer;
        return views.Add(view);
    }

    /// <summary>The uppermost one that is open. The row of slots is a part of the main screen, and never counts.</summary>
    public static View? GetEnabledView() => mInstance?.Children.OfType<View>().LastOrDefault(static view => view.Active);

    public static bool IsOpen<T>() where T : View => mInstance?.Children.Any(static view => view is T { Active: true }) == true;

    /// <param name="pushOnTop">The one shown before it stays.</param>
    /// <param name="remember"><see cref="ShowLast"/> will bring that one back.</param>
    public static void Show(View view, bool pushOnTop = true, bool remember = false)
    {
        var views = mInstance;
        if (views == null) return;
        if (views.currentView is { } current)
        {
            if (remember) views.history.Push(current);
            if (!pushOnTop) current.Hide();
        }
        views.currentView = view;
        view.Show();
    }

    public static void Show<T>(bool pushOnTop = true, bool remember = false) where T : View
    {
        if (GetView<T>() is { } view) Show(view, pushOnTop, remember);
    }

    public static void ShowLast()
    {
        if (mInstance?.history.TryPop(out var last) == true) Show(last);
    }

    /// <summary>Closes those of a kind that are open; none is made for it.</summary>
    public static void Hide<T>() where T : View
    {
        foreach (var view in mInstance?.Children.OfType<T>().Where(static view => view.Active).ToArray() ?? []) view.Hide();
    }
}
