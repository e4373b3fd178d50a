namespace Strivane.Game;

/// <summary>Tells the player, once, that this machine keeps nothing of what he does.</summary>
public sealed class UnsavedNotice() : Node("UnsavedNotice")
{
    /// <summary>It is nearly always found out at the start, when the window has only just opened.</summary>
    const float Delay = 1;

    protected override void OnWake() => App.NotSaved.Add(this, () => After(Delay, Tell));

    static void Tell() => GameManager.Instance.toastMsg.ShowToast("_Your progress can't be saved on this computer");
}
