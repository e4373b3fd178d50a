namespace Strivane.Game.Modes.Offline;

/// <summary>An opponent of the first match, as the screens show him. As it stands, it is the one who steps in for a broken list.</summary>
public sealed class Stats
{
    public string name = "Kabir";
    public string image = "avatar-2";
    public string country = "India";
    public string countryFlag = "in";
    public int coins = 1000;
    public int level = 1;
    public string vsComputerWins = "0";
    public string vs1Wins = "0";
    public string vs1WinRate = "0%";
    public int vs1WinStreak;
    public string vs2Wins = "0";
    public string vs2WinRate = "0%";
    public StrikerData strikerData = new();
    public int xp;
    public int xpReq;
    public int puck = 1;

    public Contender AsContender() =>
        new(name, $"{ItemTable.BuiltIn.avatars.FirstOrDefault(avatar => avatar.picture == image)?.id ?? 0}", LoginType.GuestLogin, 0, level, IsWhite: false);

    /// <summary>The country's place in the game's list.</summary>
    public int CountryId() =>
        GameManager.Instance.allCountries.CountryDetails.FindIndex(known => known.CountryCode.Equals(countryFlag, StringComparison.OrdinalIgnoreCase));
}
