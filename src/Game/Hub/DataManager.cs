using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>The data store: the live profile, the remote configuration, and every server record kept between runs.</summary>
/// <remarks>
/// A kept record is read when it is first asked for: from the settings, else from the built-in table, else it's a new one.
/// Nothing is stored by itself; who changes a record calls its save operation.
/// </remarks>
public sealed partial class DataManager() : Node("DataManager")
{
    /// <summary>The live profile.</summary>
    public APIPlayerProfileData PlayerProfileData { get => field ??= LoadPlayerProfile(); private set; }

    /// <summary>Told after every save of the profile.</summary>
    public Signal OnProfileSaved { get; } = new();

    public APIPlayerProfileData GetPlayerProfileData() => PlayerProfileData;

    public void SetPlayerProfileData(APIPlayerProfileData? profile) => PlayerProfileData = profile ?? PlayerProfileData;

    public void SavePlayerProfile()
    {
        Constant.playerDataJsonString = Json.Write(PlayerProfileData);
        App.Settings.Set(Constant.playerDetailsJason, Constant.playerDataJsonString);
        OnProfileSaved.Raise();
    }

    APIPlayerProfileData LoadPlayerProfile()
    {
        var profile = Kept<APIPlayerProfileData>(Constant.playerDetailsJason);
        profile.wkOffDay = 0; // only trusted from the server's next answer
        if (profile.s_name == "")
        {
            profile.s_name = Constant.GetNewGuestName();
            App.Settings.Set(Constant.lastGuestName, profile.s_name); // so that the next start finds the same guest
        }
        if (profile.s_profile == "")
            profile.s_profile = $"{App.Settings.GetInt(Constant.imageIndex)}";
        return profile;
    }

    /// <summary>The stored record, else the built-in one, else a new one. What can't be read counts as absent.</summary>
    internal T Kept<T>(string key, string? table = null) where T : class, new()
    {
        if (App.Settings.GetString(key) is { Length: > 0 } text)
        {
            try
            {
                return Json.Read<T>(text);
            }
            catch (JsonException fault)
            {
                App.Log.Error($"The stored {key} can't be read and counts as absent: {fault.GetType().Name}");
            }
        }
        return table == null ? new T() : Json.Read<T>(App.Assets.Text($"tables/{table}.json"));
    }

    void Keep(string key, object record) => App.Settings.Set(key, Json.Write(record));
}
