using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The screens of the account, each in its place in the menu.</summary>
static class AccountPreviews
{
    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;

    [Preview("sign-in")]
    static Node SignIn() => Open(State.SelectLoginScreen, LoginType.None);

    [Preview("sign-in-again")]
    static Node SignInAgain() => Open(State.SelectLoginScreen, LoginType.GuestLogin);

    [Preview("sign-in-moved")]
    static Node HostHasMoved()
    {
        MeetGuests(("192.168.1.20:3000", "Mira"), ("192.168.1.35:3000", "Mira"));
        return SignIn();
    }

    [Preview("sign-in-moved-host")]
    static Node HostHasMovedBefore()
    {
        MeetGuests(("carrom-nights.example.org:3000", "Maximiliane the Fearless"));
        return SignIn();
    }

    [Preview("sign-in-moved-anew")]
    static Node BeginAnew()
    {
        var menu = HostHasMovedBefore();
        menu.After(0.2f, static () => App.Current.Get<SelectLoginScreen>().FindDown<PrimaryButton>()!.Click());
        return menu;
    }

    [Preview("sign-in-strange-host")]
    static Node HostIsAnother()
    {
        SessionManager.Instance.StrangeGuest = "Mira";
        return HostHasMoved();
    }

    [Preview("sign-in-dialog")]
    static Node Dialog() => Open(State.SelectLoginScreen, LoginType.None, static () => Hub.signinGoogle.OnSignIn());

    [Preview("sign-in-guest")]
    static Node GuestAskedAgain() =>
        Open(State.SelectLoginScreen, LoginType.None, static () => App.Current.Get<SelectLoginScreen>().OnClickGuest());

    [Preview("sign-in-logged-out")]
    static Node LoggedOut() => Open(State.SelectLoginScreen, LoginType.None, static () => App.Current.Get<AutoLogout>().Active = true);

    [Preview("sign-in-gate")]
    static Node Gate() => Popup(PriorityPanelState.LoginRequiredScreen);

    [Preview("sign-in-gate-invite")]
    static Node GateOfInviting()
    {
        Hub.mFromReferEarn = true;
        return Popup(PriorityPanelState.LoginRequiredScreen);
    }

    [Preview("sign-in-another")]
    static Node Another() =>
        Open(State.SettingsPanel, LoginType.Google, static () => AnotherAccount.Ask(Provider.Facebook, static () => { }));

    [Preview("profile-new")]
    static Node Newcomer() => Open(State.GuestLoginScreen, LoginType.None);

    [Preview("profile-edit")]
    static Node Edit() => Open(State.GuestLoginScreen, LoginType.Google);

    [Preview("profile-country")]
    static Node Countries() => Open(State.GuestLoginScreen, then: static () => App.Current.Get<ShowCountry>().Click());

    [Preview("profile")]
    static Node Statistics() => Open(State.StatsPanel);

    [Preview("profile-empty")]
    static Node NoStatistics() => Open(State.StatsPanel, LoginType.None);

    [Preview("settings")]
    static Node Settings() => Open(State.SettingsPanel);

    [Preview("settings-end")]
    static Node EndOfSettings() =>
        Open(State.SettingsPanel, LoginType.Google, static () => SettingsPanel.Instance!.FindDown<ScrollView>()!.Offset = 9999);

    [Preview("settings-privacy")]
    static Node Privacy() => Open(State.SettingsPanel, then: PrivacyNotice.Open);

    [Preview("settings-contacts")]
    static Node Contacts() =>
        Open(State.SettingsPanel, then: static () => PermissionHandler.Instance.CallPermission(PermissionGranted.Both));

    [Preview("account-delete")]
    static Node Delete() => Open(State.SettingsPanel, then: static () => SettingsPanel.Instance!.FindDown<TextButton>()!.Click());

    [Preview("account-deleted")]
    static Node Deleted()
    {
        Profile.eStatus = -1;
        return Popup(PriorityPanelState.PanelAccountDeleted);
    }

    [Preview("account-kept")]
    static Node Kept()
    {
        Hub.After(0.3f, static () => SessionManager.Instance.OnDeleteAccountRevokeSuccess.Raise(true));
        return Deleted();
    }

    [Preview("sanction-warning")]
    static Node Warning() => Notice(State.PanelWarning, new(ReportType.Warning_Name, ReportBanType.None, 0));

    [Preview("sanction-ban")]
    static Node Banned() => Notice(State.PanelBan, new(ReportType.Ban_Chat, ReportBanType.Temp, 7));

    [Preview("sanction-unban")]
    static Node Unbanned() => Notice(State.PanelUnban, new(ReportType.UnBan_ProfilePic, ReportBanType.Temp, 0));

    [Preview("sanction-blocked")]
    static Node Block() => Open(State.BlockedPlayer);

    [Preview("sanction-conduct")]
    static Node Conduct() => Open(State.ConductSummary);

    static void MeetGuests(params (string Address, string Name)[] guests) => Hub.dataManager.MeetGuestsElsewhere(
        guests.Select(static guest => (guest.Address, (IReadOnlyDictionary<string, string>)new Dictionary<string, string>
        {
            [Constant.deviceId] = guest.Address,
            [Constant.knownGuest] = Json.Write(new Looks { id = guest.Address, s_name = guest.Name }),
        })));

    static Node Notice(State panel, ReportData sanction)
    {
        Hub.reportData.Add(sanction);
        return Open(panel);
    }

    static Node Popup(PriorityPanelState popup) =>
        Open(State.MainMenuScreen, then: () => PopupPriority.Instance!.AddPriorityState(100, popup));

    static Node Open(State panel, LoginType login = LoginType.GuestLogin, Action? then = null)
    {
        Hub.isAppJSONDataFetched = Hub.isGameRunning = true;
        App.Current.Settings.Set(Constant.fbPlayerNameFetched, 1);
        if (login != LoginType.None) BeMira(login);
        var menu = new MenuScene();
        menu.After(0.05f, () =>
        {
            LoadUnloadOnlineModePannel.GetInstance()!.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: true);
            then?.Invoke();
        });
        return menu;
    }

    static void BeMira(LoginType login)
    {
        var mira = Profile;
        mira._id = "5f3c9a71d20b48e6a1c07d94";
        App.Current.Settings.Owner = mira._id;
        mira.s_name = "Mira";
        mira.loginType = login;
        mira.googleImageUrl = ProviderAccount.IdMark + "mira";
        mira.level = 12;
        mira.xp = 1280;
        mira.xpReq = 2000;
        mira.coins = 12450;
        mira.cash = 86;
        mira.winStreak = 5;
        mira.frame = 2;
        mira.s_country_code = Hub.allCountries.CountryDetails.FindIndex(static country => country.CountryCode == "IN");
        mira.OMPBWW = 214;
        mira.OMPBWL = 121;
        mira.OMPFSW = 48;
        mira.OMPFSL = 39;
        mira.OMPFSD = 3;
        mira.OMP2BWW = 61;
        mira.OMP2BWL = 48;
        mira.OMP2FSW = 12;
        mira.OMP2FSL = 11;
        mira.OMP2FSD = 1;
        mira.COMBWW = 90;
        mira.COMBWL = 22;
        mira.COMFSW = 31;
        mira.COMFSL = 9;
        mira.COMFSD = 2;
        Hub.dataManager.equipmentDataRoot.d.strikers = [new()
        {
            title = "Marigold",
            level = 2,
            upgrades = [new(), new() { power = 60, aim = 50, time = 40 }],
        }];
    }
}
