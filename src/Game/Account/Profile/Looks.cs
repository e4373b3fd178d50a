namespace Strivane.Game;

/// <summary>How a player looks: all that he chooses himself, and may choose while the server is away.</summary>
public sealed class Looks
{
    public string id = "";
    public string s_name = "";
    public string s_profile = "";
    public int s_country_code;
    public string countryName = "";

    public static Looks Of(APIPlayerProfileData profile) => new()
    {
        id = profile._id,
        s_name = profile.s_name,
        s_profile = profile.s_profile,
        s_country_code = profile.s_country_code,
        countryName = profile.countryName,
    };

    public void PutOn(APIPlayerProfileData profile)
    {
        profile.s_name = s_name;
        profile.s_profile = s_profile;
        profile.s_country_code = s_country_code;
        profile.countryName = countryName;
    }
}
