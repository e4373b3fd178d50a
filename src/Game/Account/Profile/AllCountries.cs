namespace Strivane.Game;

/// <summary>The countries; a country's position is its id, and the first one means "none chosen".</summary>
public sealed class AllCountries
{
    public List<CountryDetail> CountryDetails = [];
}

/// <summary>A country's two-letter code and name.</summary>
public sealed class CountryDetail
{
    public string CountryCode = "";
    public string CountryName = "";
}
