namespace Strivane.Game;

/// <summary>Which language the game speaks, and what each is called by those who speak it.</summary>
public static class Languages
{
    /// <summary>In the order of <see cref="LanguageType"/>: the codes that systems use, and the names.</summary>
    static readonly (string[] Codes, string Name)[] known =
    [
        (["en"], "English"),
        (["hi"], "हिन्दी"),
        (["id", "in"], "Bahasa Indonesia"),
        (["fr"], "Français"),
        (["ar"], "العربية"),
        (["de"], "Deutsch"),
        (["es"], "Español"),
        (["it"], "Italiano"),
        (["gu"], "ગુજરાતી"),
        (["bn"], "বাংলা"),
        (["te"], "తెలుగు"),
        (["ta"], "தமிழ்"),
        (["ml"], "മലയാളം"),
        (["kn"], "ಕನ್ನಡ"),
    ];

    public static string NameOf(LanguageType language) => known[(int)language].Name;

    /// <summary>The one that the player has chosen, else the first of his system's that the game speaks.</summary>
    public static LanguageType Preferred(App app)
    {
        if (Enum.TryParse<LanguageType>(app.Settings.GetString(Constant.keyLanguage), out var chosen)) return chosen;
        foreach (var code in app.Machine.Languages())
        {
            var language = Array.FindIndex(known, language => language.Codes.Contains(code));
            if (language >= 0) return (LanguageType)language;
        }
        return LanguageType.EN;
    }

    /// <summary>
    /// Speaks another language from now on. Labels follow by themselves, but many texts are composed: so the menu is loaded anew, and
    /// opens where the player has chosen.
    /// </summary>
    public static void Choose(LanguageType language)
    {
        var words = LocalizationManager.Instance;
        if (words.currentLanguage == language) return;
        App.Current.Settings.Set(Constant.keyLanguage, $"{language}");
        words.SetLanguage(language);
        GameManager.Instance.opensSettings = true;
        App.Current.Scenes.Load("IntroScene");
    }
}
