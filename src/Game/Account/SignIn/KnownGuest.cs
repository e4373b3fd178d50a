namespace Strivane.Game;

/// <summary>How the guest of this machine looks. He finds himself so when he comes back after another account.</summary>
public sealed class KnownGuest
{
    public string id = "";
    public string s_name = "";
    public string s_profile = "";
    public int s_country_code;
    public string countryName = "";
}
