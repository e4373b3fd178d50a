namespace Strivane.Game;

/// <summary>The calls of the starter packs, and of the country that decides which are offered.</summary>
public sealed class SocketStarterPack() : Node("SocketStarterPack")
{
    const float RetrySeconds = 5;

    public static SocketStarterPack Instance => App.Current.Get<SocketStarterPack>();

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>The low-price pack or a starter pack has been granted.</summary>
    public Signal OnStarterPackPurchased { get; } = new();

    public void GetStarterPackList()
    {
        var isSignedIn = Data.PlayerProfileData is { loginType: not LoginType.None, s_access_token: not "" };
        if (!isSignedIn || !ThirdParty.Instance.IsInternetAvailable()) return;
        new Call(NetworkConstant.getStarterPackList) { ["version"] = 0, ["s_device_type"] = NetworkConstant.GetPlatfromCode() }
            .Send<StarterPackListRoot>(this, OnStarterPackList);
    }

    /// <summary>Finds out in which country the game runs, once the configuration says whom to ask.</summary>
    public void CallAPIForTrackIP()
    {
        Cancel(CallAPIForTrackIP);
        if (Data.appJSONData.settings.ipCountryUrl is { Length: > 0 } url)
            new Call(url) { Via = Via.Get }.Send(this, SessionManager.ForThisAccount<Reply>(TrackIPAddressCallback));
        else
            After(RetrySeconds, CallAPIForTrackIP);
    }

    /// <summary>Tells the server the country.</summary>
    public void GetIpCountry() => new Call(NetworkConstant.getIpCountry) { ["ipCountry"] = Data.PlayerProfileData.ipCountry }.Send();

    static void OnStarterPackList(StarterPackListRoot? answer)
    {
        if (answer == null) return;
        Data.starterPackListRoot = answer;
        Data.SaveStarterPackJson();
        GameManager.Instance.isFetchedStarterPack = true;
        if (GameUtility.IsInMenu) MainMenuScreen.Instance?.CheckForRs10Pack();
        StoreUI.Current?.CheckForHeaderBtns();
    }

    void TrackIPAddressCallback(Reply reply)
    {
        if (!reply.Succeeded) return;
        var answer = reply.Read<CountryCodeData>();
        if (answer == null)
        {
            App.Log.Info("Exception TrackIPAddressCallback: the answer is no country");
            return;
        }
        if (string.IsNullOrEmpty(answer.countryCode)) return;
        Data.PlayerProfileData.ipCountry = answer.countryCode;
        Data.SavePlayerProfile();
        GetIpCountry();
    }
}

/// <summary>The country of an address, as two letters.</summary>
public sealed class CountryCodeData
{
    public string countryCode = "";
}
