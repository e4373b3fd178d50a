namespace Strivane.Game;

/// <summary>The calls of the starter packs, and of the country that decides which are offered.</summary>
public sealed class SocketStarterPack() : Node("SocketStarterPack")
{
    const float RetrySeconds = 5;

    public static SocketStarterPack Instance => App.Current.Get<SocketStarterPack>();

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>No pack is on sale so far.</summary>
    public void GetStarterPackList() { }

    /// <summary>Finds out in which country the game runs, once the configuration says whom to ask.</summary>
    public void CallAPIForTrackIP()
    {
        Cancel(CallAPIForTrackIP);
        if (Data.appJSONData.settings.ipCountryUrl is { Length: > 0 } url)
            new Call(url) { Via = Via.Get }.Send(this, SessionManager.ForThisAccount<CountryCodeData?>(TrackIPAddressCallback));
        else
            After(RetrySeconds, CallAPIForTrackIP);
    }

    /// <summary>Tells the server the country.</summary>
    public void GetIpCountry() => new Call(NetworkConstant.getIpCountry) { ["ipCountry"] = Data.PlayerProfileData.ipCountry }.Send();

    void TrackIPAddressCallback(CountryCodeData? answer)
    {
        if (answer is not { countryCode.Length: > 0 }) return;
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
