namespace Strivane.Game.Modes.Offline;

/// <summary>
/// An opponent of the first match, as the screens show him. The values here are those of the one who plays if the list can't be read.
/// </summary>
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

    public Contender AsContender()
    {
        var avatar = ItemTable.BuiltIn.avatars.FirstOrDefault(avatar => avatar.picture == image);
        return new(name, $"{avatar?.id ?? 0}", LoginType.GuestLogin, 0, level, IsWhite: false);
    }

    /// <summary>The country's place in the game's list.</summary>
    public int CountryId()
    {
        var countries = GameManager.Instance.allCountries.CountryDetails;
        return countries.FindIndex(known => known.CountryCode.Equals(countryFlag, StringComparison.OrdinalIgnoreCase));
    }
}
