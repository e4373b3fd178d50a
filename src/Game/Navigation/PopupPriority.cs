using System.Numerics;
using State = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>
/// Shows the popups of the whole game one at a time, above every screen: the smallest priority first, and of equal ones the
/// one asked for first. Whatever hides a popup, the next one follows.
/// </summary>
public sealed partial class PopupPriority : Node
{
    const float OpeningTime = 0.3f, _MovementTime = 0.14f, DimTime = 0.2f;

    /// <summary>Blocks the game during paid actions.</summary>
    public readonly IapLoadingScreen _IapLoadingScreen = new() { Layer = 1 };
    public readonly CheckLoadingScreen _CheckLoadingScreen = new() { Layer = 1 };

    readonly IReadOnlyDictionary<State, Func<PriorityPanel>> makers;
    readonly Dictionary<State, PriorityPanel> _PriorityPanelsDict = [];
    readonly List<PopupData> _PriorityList = [];
    readonly Dim _inputStopScreen = new() { Name = "ForInputIssue", Active = false, Alpha = 0 };
    Tween? leaving;
    double closedAt;
    bool opening;

    public PopupPriority() : this(PriorityPanels.Makers) { }

    public PopupPriority(IReadOnlyDictionary<State, Func<PriorityPanel>> makers) : base("PopupPriority")
    {
        this.makers = makers;
        Persistent = true;
        Layer = Layers.Popups;
        Add(_inputStopScreen);
        Add(_CheckLoadingScreen);
        Add(_IapLoadingScreen);
    }

    public static PopupPriority? Instance => App.Current.Find<PopupPriority>();

    /// <summary>A popup opens (true) or closes.</summary>
    public Signal<State, bool> onGetCurrentPopup { get; } = new();

    /// <summary>The back key for a window inside a popup: it joins while it is shown.</summary>
    public Signal OnClickBackPriority { get; } = new();

    /// <summary>The popup that was closed last.</summary>
    public State? _PrevPriorityPanelState { get; private set; }

    /// <summary>The spin wheel has been offered in this run.</summary>
    public bool isSpinWheelShown { get; set; }

    /// <summary>The short way to <see cref="AddPriorityState"/>.</summary>
    public static void Offer(int priority, State popup, PopupAnimationType way = PopupAnimationType.Default) =>
        Instance?.AddPriorityState(priority, popup, way);

    /// <summary>Asks for a popup. It waits while another one is open, and while it doesn't suit what the player is doing.</summary>
    public void AddPriorityState(int argPriority, State argState, PopupAnimationType argPopupAnimationType = PopupAnimationType.Default)
    {
        if (!makers.ContainsKey(argState))
        {
            App.Log.Error($"Panel Name  :  {argState}");
            return;
        }
        var place = _PriorityList.FindIndex(waiting => waiting.Priority > argPriority);
        _PriorityList.Insert(place < 0 ? _PriorityList.Count : place, new(argState, entry: true, argPopupAnimationType, argPriority));
        ShowNext();
    }

    /// <summary>Opens a popup as soon as it may, or closes it.</summary>
    public void ShowPopup(PopupData data)
    {
        if (data.entry) AddPriorityState(data.Priority, data.state, data.popupAnimationType);
        else if (_PriorityPanelsDict.GetValueOrDefault(data.state) is { Active: true, Closing: false } popup) Close(popup, data);
    }

    /// <summary>Takes a popup back, whether it is open or still waits.</summary>
    public void Withdraw(State state)
    {
        _PriorityList.RemoveAll(request => request.state == state);
        ShowPopup(new(state, entry: false, PopupAnimationType.Flash));
    }

    /// <summary>Closes whatever is open; what waits in the queue follows.</summary>
    public void WithdrawOpen()
    {
        foreach (var popup in _PriorityPanelsDict.Keys.Where(CheckForActiveScreen).ToArray()) Withdraw(popup);
    }

    /// <summary>The same for all popups but these.</summary>
    public void WithdrawAllBut(params State[] staying)
    {
        _PriorityList.RemoveAll(request => !staying.Contains(request.state));
        foreach (var state in _PriorityPanelsDict.Keys.Except(staying).ToArray()) Withdraw(state);
    }

    /// <summary>The popup itself, also while it is hidden; null when there is none of that kind.</summary>
    public PriorityPanel? GetPopUpOfType(State state)
    {
        if (_PriorityPanelsDict.TryGetValue(state, out var popup) || !makers.TryGetValue(state, out var make)) return popup;
        popup = make();
        popup.Name = state.ToString();
        popup.State = state;
        popup.Active = false;
        _PriorityPanelsDict.Add(state, popup);
        return Add(popup);
    }

    public bool CheckForActiveScreen(State argState) => _PriorityPanelsDict.GetValueOrDefault(argState) is { Active: true };

    /// <summary>Whether it is open, or waits in the queue.</summary>
    public bool IsAskedFor(State state) => CheckForActiveScreen(state) || _PriorityList.Exists(request => request.state == state);

    /// <summary>One is open, and not on its way out.</summary>
    public bool HasOpen => _PriorityPanelsDict.Values.Any(static popup => popup is { Active: true, Closing: false });

    public bool CheckAnyActiveScreen() => _PriorityPanelsDict.Values.Any(static popup => popup.Active);

    /// <summary>Whether this popup was closed within the last half second.</summary>
    public bool HasJustClosed(State state) => _PrevPriorityPanelState == state && App.Time < closedAt + 0.5;

    /// <summary>The back key goes to the windows inside the popup that have joined, else to the popup itself.</summary>
    internal void OnclickEscPriority(PriorityPanel popup)
    {
        if (popup.State == State.GachaFTUE) GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
        else if (OnClickBackPriority.Count > 0) OnClickBackPriority.Raise();
        else popup.OnClickBack();
    }

    // Dims and blocks the screens below for exactly as long as a popup is open.
    protected override void OnChildrenChanged()
    {
        var open = CheckAnyActiveScreen();
        if (open == _inputStopScreen.Active) return;
        _inputStopScreen.Active = open;
        if (!open) ShowNext();
    }

    void ShowNext()
    {
        Cancel(ShowNext);
        if (opening || CheckAnyActiveScreen() || _PriorityList.Count == 0) return;
        var (next, wait) = _PriorityList.Select(request => (request, wait: PopupRules.Wait(request, this))).MinBy(static it => it.wait);
        if (wait > 0)
        {
            After(wait, ShowNext);
            return;
        }
        // Whoever hears of the opening may ask for the next popup, or close this one again.
        opening = true;
        try { Open(next); }
        finally { opening = false; }
        ShowNext();
    }

    void Open(PopupData data)
    {
        _PriorityList.Remove(data);
        leaving?.Stop();
        var popup = GetPopUpOfType(data.state)!;
        popup.Closing = false;
        popup.TakesTouches = true;
        Tell(data);
        _inputStopScreen.FadeTo(1, DimTime);
        if (data.popupAnimationType == PopupAnimationType.Default) popup.PopIn(OpeningTime);
        else if (data.popupAnimationType == PopupAnimationType.Flash) popup.SlideIn(0, default);
        else popup.SlideIn(_MovementTime, WayOf(data));
        popup.Active = true;
    }

    void Close(PriorityPanel popup, PopupData data)
    {
        _PrevPriorityPanelState = data.state;
        closedAt = App.Time;
        popup.Closing = true;
        popup.TakesTouches = false;
        Tell(data);
        if (!_PriorityList.Exists(request => PopupRules.Wait(request, this) == 0)) _inputStopScreen.FadeTo(0, DimTime);
        if (data.popupAnimationType == PopupAnimationType.Flash) popup.Active = false;
        else leaving = Leave(popup, data).Then(() => popup.Active = false);
    }

    static Tween Leave(PriorityPanel popup, PopupData data) =>
        data.popupAnimationType == PopupAnimationType.Default ? popup.PopOut(OpeningTime) : popup.SlideOut(_MovementTime, WayOf(data));

    void Tell(PopupData data)
    {
        App.Log.Info($"Popup name : {data.state} CurrentState : {data.entry}");
        onGetCurrentPopup.Raise(data.state, data.entry);
    }

    static Vector2 WayOf(PopupData data) => data.popupAnimationType == PopupAnimationType.TopEntry ? Motion.Down : Motion.Aside;
}
