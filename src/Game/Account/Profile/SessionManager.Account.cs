namespace Strivane.Game;

// The calls that change the account: name, picture and country, contact details, and its deletion.
public partial class SessionManager
{
    /// <summary>Counts what the player chooses and what is sent: an answer to anything before doesn't know of it.</summary>
    int choices;

    /// <summary>The last of them that went to the server, by an update or by a login that it has accepted.</summary>
    int choicesSent;

    /// <summary>The answer to a deletion has come, or hasn't in time.</summary>
    public Signal OnDeleteAccount { get; } = new();

    /// <summary>Whether a deletion was taken back.</summary>
    public Signal<bool> OnDeleteAccountRevokeSuccess { get; } = new();

    /// <summary>A country that the player has picked and the server hasn't confirmed.</summary>
    int? ChosenCountry => App.Settings.GetInt(Constant.keyCountryFlag) == 1 ? Profile.s_country_code : null;

    /// <summary>The player has chosen a name, a picture or a country.</summary>
    internal void OnLooksChosen() => choices++;

    /// <summary>
    /// Sends name, picture and country. Until the server has them they count as changed, so the next menu sends them again.
    /// </summary>
    public void UpdateProfile()
    {
        Profile.isDataChanged = true;
        Data.SavePlayerProfile();
        Data.KnowGuest(GameProperties.AcceptedLogin);
        if (IsOnline && HasToken)
            SendUpdate(new(NetworkConstant.updateProfile)
            {
                ["s_name"] = Profile.s_name,
                ["s_country_code"] = ChosenCountry,
                ["s_profile"] = Profile.s_profile,
            });
    }

    /// <summary>Sends the name that a provider has given.</summary>
    public void UpdateName()
    {
        if (!CanCall) return;
        App.Log.Info("============Update Name============  :  " + Profile.s_name);
        SendUpdate(new(NetworkConstant.updateName) { ["s_name"] = Profile.s_name, ["loginType"] = Profile.loginType.ToString() });
        App.Settings.Set(Constant.fbPlayerNameFetched, 1);
    }

    /// <summary>Sends the token under which this installation gets push messages.</summary>
    public void UpdateFcm()
    {
        if (App.Settings.GetString(Constant.prefasFCMDeviceToken) is not { Length: > 0 } token || !CanCall) return;
        App.Log.Info("============Update FCM============  :  ***");
        new Call(NetworkConstant.updateFcm) { ["fcmToken"] = token }.Send(this, UpdateFcmCallback);
    }

    public void SendPlayerMetaData(string phNumber, string email, int canChat)
    {
        if (!CanCall) return;
        new Call(NetworkConstant.metaData) { ["phNumber"] = phNumber, ["mailAddr"] = email, ["canChat"] = canChat }.Send();
        Profile.phNumber = phNumber;
        Profile.mailAddr = email;
        Profile.canChat = canChat;
        Data.SavePlayerProfile();
    }

    public bool CanPlayerChat() => Profile.canChat == 1;

    /// <summary>Asks for the id under which this run is logged.</summary>
    public void GenerateSession(Action<Reply> callBack)
    {
        if (IsOnline) new Call(NetworkConstant.generateSession).Send(this, callBack);
    }

    public void DeleteAccount() => new Call(NetworkConstant.deleteUserAccount) { Toast = true }.Send(this, DeleteAccountCallback);

    public void RevokeDeleteAccount() =>
        new Call(NetworkConstant.revokeAccountDeletion) { Toast = true }.Send(this, RevokeDeleteAccountCallback);

    void SendUpdate(Call call)
    {
        var told = choicesSent = ++choices;
        call.Send(this, ForThisAccount<Reply>(reply =>
        {
            if (told == choices) UpdateProfileCallback(reply);
        }));
    }

    // What the server refuses, such as a name that it won't show to others, gives way to what it holds.
    void UpdateProfileCallback(Reply reply)
    {
        var isRefused = reply.Status == NetworkConstant.responceErrorCode;
        if (!IsAccepted(reply) && !isRefused) return;
        App.Log.Info("UpdateProfileCallback  :  " + reply.Text);
        App.Settings.Set(Constant.keyCountryFlag, 0);
        Profile.isDataChanged = false;
        if (isRefused) GetProfile();
        else MergeProfile(reply.Text);
        Data.SavePlayerProfile();
    }

    void UpdateFcmCallback(Reply reply)
    {
        if (!reply.Succeeded) return;
        App.Log.Info("UpdateFcmCallback  :  " + reply.Text);
        if (IsAccepted(reply)) App.Log.Info("FCM id updated on server");
    }

    void DeleteAccountCallback(Reply reply)
    {
        OnDeleteAccount.Raise();
        if (reply.Succeeded) App.Log.Info("======================> DeleteAccountCallback resp  :  " + reply.Text);
        if (!IsAccepted(reply)) return;
        if (Profile.loginType == LoginType.Facebook) FacebookHandler.GetInstance()?.RevokeAllPermissions();
        Logout.Wipe(isDeleted: true);
        Logout.ShowSignIn();
    }

    void RevokeDeleteAccountCallback(Reply reply)
    {
        if (reply.Succeeded) App.Log.Info("======================> RevokeDeleteAccountCallback resp  :  " + reply.Text);
        OnDeleteAccountRevokeSuccess.Raise(IsAccepted(reply));
    }
}
