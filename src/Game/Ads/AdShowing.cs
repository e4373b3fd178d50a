namespace Strivane.Game;

/// <summary>
/// One full-screen advert, as its caller hears of it. The networks tell a reward or a close but not both, and at times nothing
/// at all: the caller still gets exactly one end.
/// </summary>
sealed class AdShowing(Node owner, Delegate? callback)
{
    const float OpeningPatience = 5, ReportPatience = AdController.callBackTimeOut + 1;

    Delayed? patience;

    public bool IsOver { get; private set; }

    public bool IsFor(Delegate? listener) => !IsOver && callback == listener;

    /// <summary>The caller hears no more; the advert runs to its end.</summary>
    public void Forget(Delegate listener) => callback = Delegate.Remove(callback, listener);

    /// <summary>A network was asked to show it.</summary>
    public void Asked() => EndUnlessHeard(OpeningPatience, AdStatus.FAILED_TO_SHOW);

    public void Opened()
    {
        patience?.Cancel();
        if (!IsOver) callback.Tell(AdStatus.OPENED);
    }

    /// <summary>It has left the screen, and its network has yet to say how.</summary>
    public void Left() => EndUnlessHeard(ReportPatience, AdStatus.CLOSED);

    /// <summary>What the network reports.</summary>
    public void Hear(AdStatus status)
    {
        if (IsOver) return;
        IsOver = status is AdStatus.REWARDED or AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD;
        if (IsOver) patience?.Cancel();
        callback.Tell(status);
        if (status == AdStatus.REWARDED) callback.Tell(AdStatus.CLOSED);
        if (IsOver) callback = null;
    }

    public void EndUnlessHeard(float seconds, AdStatus end)
    {
        patience?.Cancel();
        if (!IsOver) patience = owner.After(seconds, () => Hear(end));
    }
}
