namespace Strivane.Game;

/// <summary>Blocks the game while something is being paid for. What never answers is given up after a while.</summary>
public sealed class IapLoadingScreen : Node
{
    const float PurchaseTime = 30, OtherTime = 5;

    readonly SpinnerOverlay mLoadingscreen;
    Delayed? mStopLoading;

    public IapLoadingScreen() : base("IapLoadingScreen") => mLoadingscreen = Add(new SpinnerOverlay("Loading"));

    public bool IsScreenOpen() => mLoadingscreen.Active;

    /// <summary>Shows the overlay; a purchase that takes too long ends with <paramref name="argMsg"/>.</summary>
    public void LoadingOn(bool argIsIap, string argMsg = Constant.strIapPurchaseFailed)
    {
        App.Log.Info("=======IapLoadingScreen=======Activate======");
        mLoadingscreen.Active = true;
        Cancel(mStopLoading);
        mStopLoading = After(argIsIap ? PurchaseTime : OtherTime, () =>
        {
            mLoadingscreen.Active = false;
            if (argIsIap) GameManager.Instance.toastMsg.ShowToast(argMsg);
        });
    }

    public void LoadingOff()
    {
        App.Log.Info("=======IapLoadingScreen=======Deactivate======");
        Cancel(mStopLoading);
        mLoadingscreen.Active = false;
    }
}
