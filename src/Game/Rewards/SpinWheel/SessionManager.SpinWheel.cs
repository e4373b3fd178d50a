namespace Strivane.Game;

// The spin wheel's calls. Each answers null when it fails.
public partial class SessionManager
{
    double? datetimeOfspinwheeltimedata;
    Delayed? SpinWheelTimeRequest;

    /// <summary>After a login: the wheel's waiting time and the equipment were another account's.</summary>
    public void ResetSpinWheel()
    {
        Hub.isLoginSwitch = true;
        Hub._IsSpinWheelTimeFetched = false;
        Hub.isFetchedEquipment = false;
        Data.spinWheelTime.d.timer = -1;
        EmitSpinWheelTimeRequest(Spins.TakeTime, isOnPause: true);
        Data.equipmentDataRoot.d.version = 0;
        App.Settings.Delete(Constant.prefasOnlineEquipmentData);
        SocketEquipment.GetEquipment();
    }

    /// <summary>Asks when the next spin is free, at most once a minute.</summary>
    /// <param name="isOnPause">Asks whenever the last question was.</param>
    public void EmitSpinWheelTimeRequest(Action<SpinWheelTimeCallback?> answer, bool isOnPause)
    {
        if (GameUtility.GetActiveScene() is not (SceneState.MAINMENU or SceneState.TUTORIAL or SceneState.TUTORIALMATCH)) return;
        if (!isOnPause && App.Time - datetimeOfspinwheeltimedata < 60) return;
        datetimeOfspinwheeltimedata = App.Time;
        Cancel(SpinWheelTimeRequest);
        if (CanCall) new Call(NetworkConstant.spinWheelTime).Send(this, ForThisAccount(answer));
        else SpinWheelTimeRequest = After(1, () => EmitSpinWheelTimeRequest(answer, isOnPause));
    }

    /// <summary>The free spin, or the one that a video has earned.</summary>
    public void EmitSpinWheelAction(int index, Action<SpinWheelActionRoot?> answer) =>
        ClaimSpin(new(NetworkConstant.spinWheelClaim) { ["index"] = index, ["spinAgain"] = Spins.IsOwed ? 1 : 0, Toast = true }, answer);

    public void SpinWheelActionAgain(int index, Action<SpinWheelActionRoot?> answer) =>
        ClaimSpin(new(NetworkConstant.spinWheelClaimAgain) { ["index"] = index, Toast = true }, answer);

    /// <summary>A spin that the server has granted.</summary>
    public void EmitSpinWheelOwn(int index, Action<SpinWheelActionRoot?> answer) =>
        ClaimSpin(new(NetworkConstant.spinWheelClaimOwn) { ["index"] = index, Toast = true }, answer);

    void ClaimSpin(Call call, Action<SpinWheelActionRoot?> answer) => call.Send(this, ForThisAccount<SpinWheelActionRoot?>(spun =>
    {
        if (spun != null)
        {
            Data.spinWheelActionRoot = spun;
            Profile.spinWheelAgainRewardCount = spun.d.spinWheelAgainRewardCount;
            Data.TakeBalances(spun.d.coins, spun.d.cash != 0 ? spun.d.cash : -1);
        }
        answer(spun);
    }));
}
