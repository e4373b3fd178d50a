namespace Strivane.Game;

/// <summary>The ways in which a login ends.</summary>
public enum LogoutKind
{
    Facebook,

    /// <summary>The player has taken the game's permissions back at Facebook.</summary>
    FacebookRevoked,

    /// <summary>Away from Google or Apple.</summary>
    Unlink,

    AppleInSettings,

    /// <summary>From the popup of an account that is being deleted.</summary>
    DeletedPopup,

    Deletion,
    ForcedByError,
    ForcedByEvent,
}

/// <summary>Takes an account off this machine. No token stays, whatever the way.</summary>
public static class Logout
{
    [Flags]
    enum Also { OnlineGames = 1, Picture = 2, ChosenAvatar = 4, SandboxPucks = 8, LastGuestName = 16 }

    static readonly Dictionary<LogoutKind, Also> steps = new()
    {
        [LogoutKind.Facebook] = Also.OnlineGames | Also.Picture | Also.ChosenAvatar | Also.SandboxPucks | Also.LastGuestName,
        [LogoutKind.FacebookRevoked] = Also.OnlineGames | Also.Picture | Also.ChosenAvatar | Also.LastGuestName,
        [LogoutKind.Unlink] = Also.OnlineGames | Also.Picture | Also.ChosenAvatar | Also.SandboxPucks,
        [LogoutKind.AppleInSettings] = Also.OnlineGames | Also.Picture | Also.ChosenAvatar,
        [LogoutKind.DeletedPopup] = Also.OnlineGames | Also.Picture | Also.ChosenAvatar,
        [LogoutKind.Deletion] = Also.OnlineGames | Also.Picture,
        [LogoutKind.ForcedByError] = Also.LastGuestName,
        [LogoutKind.ForcedByEvent] = Also.OnlineGames | Also.SandboxPucks | Also.LastGuestName,
    };

    static DataManager Data => GameManager.Instance.dataManager;

    public static void Wipe(LogoutKind kind)
    {
        var settings = App.Current.Settings;
        var also = steps[kind];
        var old = Data.PlayerProfileData;
        if (kind == LogoutKind.Deletion && old.loginType == LoginType.GuestLogin)
            settings.Set(Constant.lastGuestNameBeforeDelete, old.s_name);
        if (also.HasFlag(Also.ChosenAvatar)) settings.Set(Constant.imageIndex, 0);
        if (also.HasFlag(Also.SandboxPucks)) settings.Delete(Constant.sandboxLocalPucks);
        if (also.HasFlag(Also.OnlineGames))
        {
            GameProperties.OnlineGameId.DeleteKey();
            GameProperties.OnlineJoinGameId.DeleteKey();
        }
        settings.Delete(Constant.prefasFTUECompletedButAPIFailed); // it would end the next account's first match
        settings.Delete(Constant._CanShowDailyBonus); // and these would show it rewards that it never got
        settings.Delete(Constant._CanShowQueenChestClaim);
        Data.tsCompletedLevels.data = [.. Data.tsCompletedLevels.data.Select(static _ => 0)];
        Data.SaveTsLevelCompletedData();
        Data.SetPlayerProfileData(Stranger(old, also));
        Data.SavePlayerProfile();
        foreach (var key in (string[])[GameProperties.AuthToken.KEY_AuthToken, Constant.playerDetailsJason, Constant.offlineLevel])
            settings.Delete(key);

        GameManager.Instance.reportData.Clear();
        GameManager.Instance.signinGoogle.DropAnswer();
        SessionManager.Instance.ForgetLogin();
        FacebookHandler.GetInstance()?.ForgetUser();
        CReferralManager.instance?.ForgetRewards();
        MySocketManager.Instance.ForgetBuddies();
        MySocketManager.Instance.DisconnectGlobalSocketRef();
        // Keeps the seat in a team's match: the player may go on with it on another machine.
        ParallelSocketManager.instance.DisconnectSocketDontLeaveLobby();
        Data._RootRunningGame = new();
        // The popup may be waiting because a call was refused with the old token. After the log-out it means nothing.
        PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelAuthorization);
    }

    /// <summary>Leads to the sign-in screen, from wherever the player is.</summary>
    public static void ShowSignIn()
    {
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        if (menu == null) LoadingScreenManager.LoadScene("IntroScene");
        else if (menu.inTransition) menu.After(0, ShowSignIn);
        else menu.OnlineTransitionToState(MainMenuUIPanelState.SelectLoginScreen, isblackBgOn: false, argFlash: true);
    }

    // The next player's profile. Balances, bans and a pending deletion aren't taken over.
    // What was played offline is, for no account has it yet; so is Apple's name, which Apple tells only once.
    static APIPlayerProfileData Stranger(APIPlayerProfileData old, Also also) => new()
    {
        s_name = also.HasFlag(Also.LastGuestName) ? Constant.GetNewGuestName() : Constant.AnyGuestName(),
        s_profile = also.HasFlag(Also.Picture) ? "0" : old.s_profile,
        s_apple_name = old.s_apple_name,
        ipCountry = old.ipCountry,
        offlineCoins = old.offlineCoins,
        offlineCOMBWW = old.offlineCOMBWW,
        offlineCOMBWL = old.offlineCOMBWL,
        offlineCOMFSW = old.offlineCOMFSW,
        offlineCOMFSL = old.offlineCOMFSL,
        offlineCOMFSD = old.offlineCOMFSD,
        offlineSent = old.offlineSent,
    };
}
