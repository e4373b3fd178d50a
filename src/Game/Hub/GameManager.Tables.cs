namespace Strivane.Game;

// The store catalogue, the trick-shot levels and the countries.
public partial class GameManager
{
    /// <summary>The store catalogue.</summary>
    public Store StoreData
    {
        get
        {
            if (field == null) LoadCoinStoreJson();
            return field!;
        }
        set;
    }

    /// <summary>The built-in levels and the times for their stars; the configuration may bring others.</summary>
    public ChallengeLevelStar leveltimer => Tables.Get<ChallengeLevelStar>("tables/JsonFile_Challenge_LevelStar");
    public LevelList levelList => Tables.Get<LevelList>("tables/JsonFile_Challenge_LevelDetail");

    public AllCountries allCountries => Tables.Get<AllCountries>("flags/CountryList");

    /// <summary>The same in the player's language, in the order of its alphabet: here a position is no id.</summary>
    public AllCountries SpokenCountries => LocalizationManager.Instance.currentLanguage is not LanguageType.EN and var language
        ? Tables.Get<AllCountries>($"texts/Countries_{language}")
        : allCountries;

    /// <summary>
    /// Shows a country's flag and name; an id that this game doesn't know has neither. The name of id 0 invites guests to choose.
    /// </summary>
    public void LoadFlagDetails(int flagID, Image imgFlag, Label? txtName = null)
    {
        var country = allCountries.CountryDetails.ElementAtOrDefault(flagID);
        var isNamed = flagID != 0 || LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.GuestLoginScreen;
        imgFlag.Picture = country == null ? null : Picture.Find($"flags/{country.CountryCode.ToLowerInvariant()}");
        txtName?.Text = isNamed && country != null ? SpokenCountries.NameOf(country) : "";
    }

    /// <summary>Reads the stored catalogue and stores it again, else takes the built-in one.</summary>
    public void LoadCoinStoreJson()
    {
        if (dataManager.Stored<Store>(Constant.prefasStoreData) is { } stored)
        {
            App.Log.Info("LoadCoinStoreJson in else condition : DATA_STORE_v2");
            StoreData = stored;
            SaveCoinStoreJson();
        }
        else
        {
            StoreData = Json.Read<StoreVersionGetData>(App.Assets.Text("tables/InventoryData_AndroidCoin.json")).d;
            App.Log.Info($"LoadCoinStoreJson in if condition : version {StoreData.version}");
        }
    }

    public void SaveCoinStoreJson() => App.Settings.Set(Constant.prefasStoreData, Json.Write(StoreData));

    /// <summary>The times for the stars of the trick-shot levels.</summary>
    public ChallengeLevelStar GetStar() => dataManager.appJSONData.leveltimer is { data.Count: > 0 } star ? star : leveltimer;

    /// <summary>The trick-shot levels.</summary>
    public LevelList GetLevel() => dataManager.appJSONData.leveldetail is { challenge.Count: > 0 } levels ? levels : levelList;
}
