namespace Strivane.Game;

// The spin wheel's calls.
public partial class SessionManager
{
    /// <summary>After a login: the wheel's waiting time and the equipment were another account's.</summary>
    public void ResetSpinWheel()
    {
        (Hub.isLoginSwitch, Hub._IsSpinWheelTimeFetched, Hub.isFetchedEquipment) = (true, false, false);
        App.Settings.Set(Constant.prefasSpinAgainStatus, 0);
        Data.spinWheelTime.d.timer = -1;
        Data.equipmentDataRoot.d.version = 0;
        App.Settings.Delete(Constant.prefasOnlineEquipmentData);
        SocketEquipment.GetEquipment();
    }

    /// <summary>Asks when the next spin is free. Without a wheel nobody answers.</summary>
    public void EmitSpinWheelTimeRequest(Action<SpinWheelTimeCallback?> answer, bool isOnPause) { }
}
