namespace Strivane.Game;

/// <summary>Keeps the stored prices of the gifts up to date.</summary>
public static class GiftAPI
{
    static ConfirmedTables Confirmed => GameManager.Instance.dataManager.Confirmed;

    public static void FetchGiftConfig()
    {
        if (!ThirdParty.Instance.IsInternetAvailable()) return;
        var app = App.Current;
        var version = Confirmed.VersionOf(NetworkConstant.fetchGiftConfig, app.Settings.GetInt(Constant.giftConfigVersion));
        new Call(NetworkConstant.fetchGiftConfig) { Via = Via.Bearer, ["version"] = version }.Send<GiftConfig>(app.Root, Keep);
    }

    // An answer without items says that the stored version is up to date.
    static void Keep(GiftConfig? answer)
    {
        if (answer?.d is not { items.Count: > 0 } catalogue) return;
        Confirmed.Confirm(NetworkConstant.fetchGiftConfig);
        App.Current.Settings.Set(Constant.giftConfig, Json.Write(answer));
        App.Current.Settings.Set(Constant.giftConfigVersion, catalogue.version);
    }
}
