namespace Strivane.Game;

// Questions and small decisions that many screens share.
public partial class GameManager
{
    /// <summary>0 phone, 1 tablet. The game's window always has the shape of a phone.</summary>
    public int deviceType;

    /// <summary>What the player said to the microphone.</summary>
    public MicrophonePermission microphone;

    /// <summary>Too few coins or cash: <see cref="requiredAmtOnLobbyJoin"/> says how many are missing.</summary>
    public Signal onCurrencyMissing { get; } = new();

    public bool CheckForSufficientCash(int amount) => Suffices(dataManager.GetCash(), amount, () => isCashNotEnoughPopup = true);

    public bool CheckForSufficientCoin(int amount, bool isOkButton)
    {
        isOutOfCoinPopUpOkButton = isOkButton;
        return Suffices(dataManager.GetCoins(), amount);
    }

    bool Suffices(int owned, int amount, Action? missing = null)
    {
        if (owned >= amount)
            return true;
        requiredAmtOnLobbyJoin = amount - owned;
        missing?.Invoke();
        onCurrencyMissing.Raise();
        return false;
    }

    public bool IsVipLobbyType() => ompGameType == OMPGameType.VipLobby;
    public bool IsVipLobbyWithFriend() => ompGameType is OMPGameType.VipLobbyWithFbFriends or OMPGameType.VipLobbyWithPrivateCode;
    public int IsVipMatch() => IsVipLobbyType() || IsVipLobbyWithFriend() ? 1 : 0;
    public bool IsNoAdsEnabled() => dataManager.PlayerProfileData.noAds == 1 || isNoAdsPurchased;
    public bool IsiOSPlatform() => false;

    public bool IsMicrophoneEnabled() => microphone == MicrophonePermission.Granted;

    /// <summary>Whether to ask for the microphone before a VIP match: always when it must be allowed, else once.</summary>
    public bool ShowMicePermissionPopup(bool isVipChallenge) =>
        !IsMicrophoneEnabled() && (isVipChallenge || IsVipMatch() == 1)
        && (dataManager.appJSONData.viplobby.permissionRequired == 1 || App.Settings.GetInt(Constant.prefasMicePermission) == 0);

    /// <summary>Ignores further taps on challenges for 2 seconds.</summary>
    public void OneChallengeResponded()
    {
        if (isAlreadyOneChallengeResponded)
            return;
        isAlreadyOneChallengeResponded = true;
        After(2, ResetChallengeAcceptCheck);
    }

    public void ResetChallengeAcceptCheck() => isAlreadyOneChallengeResponded = false;
    public bool IsOneRespondedMode() => isAlreadyOneChallengeResponded;

    public void ResetInventoryFlag(bool flag) => IsLoadStriker = IsLoadPuck = IsLoadFrame = IsLoadAvatar = flag;
}
