/*
 * Shows a country's flag and name on a button and lets a tap replace them through a list laid
 * above the screen. A pick goes into two settings, the index and a flag of 1 that marks it as
 * unconfirmed; SessionManager sets the flag back to 0 when an update is answered. TakeChoice has
 * to run before the profile is sent, because the update reads the country from there.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The player's country; a tap opens the list of them all. A choice is kept aside until the profile is confirmed.</summary>
public sealed class ShowCountry : Button
{
    readonly Icon globe;
    readonly Image currentCountryImage;
    readonly Label currentCountryName;

    public ShowCountry() : base("CountryDropDown")
    {
        Add(new Well("Well", 1) { Radius = 30 });
        Add(globe = new Icon("Globe", MaterialIconKind.Earth) { Color = Palette.Hint, Place = Place.Left(56, 0, 48, 48) });
        Add(currentCountryImage = new Image("Flag") { Radius = 6, Place = Place.Left(56, 0, 56, 42) });
        var twoLines = Letter.Input.Wrapped with { LineHeight = 1.1f };
        Add(currentCountryName = new Label("Text") { Style = twoLines, Color = Palette.Ivory, Place = Place.Fill(100, 0, 76, 0) });
        Add(new Icon("Chevron", MaterialIconKind.ChevronDown) { Color = Palette.Muted, Place = Place.Right(-48, 0, 44, 44) });
    }

    static GameManager Hub => GameManager.Instance;

    /// <summary>A choice that the server hasn't confirmed.</summary>
    internal static int? Kept =>
        App.Current.Settings.GetInt(Constant.keyCountryFlag) == 1 ? App.Current.Settings.GetInt(Constant.chosenCountry) : null;

    /// <summary>
    /// An unconfirmed pick wins over the profile, so an answer that brings the old country doesn't
    /// change what is shown.
    /// </summary>
    static int Current => Kept ?? Hub.dataManager.PlayerProfileData.s_country_code;

    public void SetupCurrentValue()
    {
        Hub.LoadFlagDetails(Known(Current), currentCountryImage, currentCountryName);
        // The globe occupies the flag's place, so it shows only while there is no picture.
        globe.Active = currentCountryImage.Picture == null;
    }

    /// <summary>Gives the profile the country that is shown.</summary>
    public void TakeChoice()
    {
        var profile = Hub.dataManager.PlayerProfileData;
        var index = Known(Current);
        profile.s_country_code = index;
        profile.countryName = Hub.allCountries.CountryDetails[index].CountryName;
    }

    /// <summary>Keeps a choice until the server has it.</summary>
    internal static void Keep(int index)
    {
        var settings = App.Current.Settings;
        settings.Set(Constant.chosenCountry, index);
        settings.Set(Constant.keyCountryFlag, 1);
    }

    protected override void OnClick() => App.Get<IntroSceneCanvas>().AddAbove(new CountryList(Known(Current), CountrySelected));

    void CountrySelected(int index)
    {
        Keep(index);
        // Counts the pick as newer than updates already sent, so their answers can't clear the
        // flag that Keep has just set.
        SessionManager.Instance.OnLooksChosen();
        SetupCurrentValue();
    }

    /// <summary>
    /// An index outside the list falls back to 0: with 200 countries 199 stays, while 200 and -1
    /// become 0. An empty list gives 0 too, so TakeChoice needs at least one entry.
    /// </summary>
    static int Known(int index) => index >= 0 && index < Hub.allCountries.CountryDetails.Count ? index : 0;
}
