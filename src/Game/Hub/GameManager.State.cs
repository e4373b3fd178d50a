using System.Globalization;

namespace Strivane.Game;

// Questions and small decisions that many screens share.
public partial class GameManager
{
    /// <summary>0 for the screen of a phone, 1 for any larger one.</summary>
    public int deviceType;

    /// <summary>Whether the player can pay; else the menu tells what is missing.</summary>
    public bool CheckForSufficientCash(int amount)
    {
        if (dataManager.GetCash() >= amount) return true;
        OutOfCoins.Tell(amount - dataManager.GetCash(), isCash: true);
        return false;
    }

    public bool CheckForSufficientCoin(int amount, bool isOkButton)
    {
        if (dataManager.GetCoins() >= amount) return true;
        isOutOfCoinPopUpOkButton = isOkButton;
        OutOfCoins.Tell(amount - dataManager.GetCoins());
        return false;
    }

    public bool CheckForSufficientKey(int amount)
    {
        if (dataManager.GetKey() >= amount) return true;
        toastMsg.ShowToast(Constant.strNoKey);
        return false;
    }

    public bool IsVipLobbyType() => ompGameType == OMPGameType.VipLobby;
    public bool IsVipLobbyWithFriend() => ompGameType is OMPGameType.VipLobbyWithFbFriends or OMPGameType.VipLobbyWithPrivateCode;
    public int IsVipMatch() => IsVipLobbyType() || IsVipLobbyWithFriend() ? 1 : 0;
    public bool IsNoAdsEnabled() => dataManager.PlayerProfileData.noAds == 1 || isNoAdsPurchased;
    public bool IsiOSPlatform() => false;

    /// <summary>Queues the popup of the new goals where it suits; false once it was seen.</summary>
    public bool OpenNewGoalPopup()
    {
        if (App.Settings.GetInt(Constant.keyNewgoalPopup) != 0) return false;
        var panel = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;
        isGoalFromMenu |= panel == MainMenuUIPanelState.MainMenuScreen;
        var fitsHere = panel is MainMenuUIPanelState.MainMenuScreen
            or MainMenuUIPanelState.PanelEvent
            or MainMenuUIPanelState.Online1v1SelectModePanel;
        if (fitsHere) PopupPriority.Instance?.AddPriorityState(100, PriorityPanelState.NewGoals, PopupAnimationType.TopEntry);
        return true;
    }

    /// <summary>Ignores further taps on challenges for 2 seconds.</summary>
    public void OneChallengeResponded()
    {
        if (isAlreadyOneChallengeResponded) return;
        isAlreadyOneChallengeResponded = true;
        After(2, ResetChallengeAcceptCheck);
    }

    public void ResetChallengeAcceptCheck() => isAlreadyOneChallengeResponded = false;
    public bool IsOneRespondedMode() => isAlreadyOneChallengeResponded;

    public void ResetInventoryFlag(bool flag) => IsLoadStriker = IsLoadPuck = IsLoadFrame = IsLoadAvatar = flag;

    public void GetDeviceType()
    {
        var (width, height, dpi) = App.Machine.Screen();
        deviceType = utilMy.isPhone(width, height, dpi) ? 0 : 1;
    }

    /// <summary>An empty text is 0; one that is no whole number throws.</summary>
    public long Conversion_Of_String_To_Double(string s_Coins) => s_Coins == "" ? 0 : long.Parse(s_Coins, CultureInfo.InvariantCulture);

    public string Conversion_Of_Double_To_String(long s_Coins) => s_Coins.ToString(CultureInfo.InvariantCulture);
}
