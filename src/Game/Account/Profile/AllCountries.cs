namespace Strivane.Game;

/// <summary>The countries; a country's position is its id, and the first one means "none chosen".</summary>
public sealed class AllCountries
{
    public List<CountryDetail> CountryDetails = [];

    public int IndexOf(CountryDetail country) => CountryDetails.FindIndex(known => known.CountryCode == country.CountryCode);

    /// <summary>What this list calls a country of another.</summary>
    public string NameOf(CountryDetail country) => (CountryDetails.ElementAtOrDefault(IndexOf(country)) ?? country).CountryName;
}

/// <summary>A country's two-letter code and name.</summary>
public sealed class CountryDetail
{
    public string CountryCode = "";
    public string CountryName = "";
}
