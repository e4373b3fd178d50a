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

    /// <summary>In its own letters; in Latin ones where no font has those.</summary>
    public static string NameOf(LanguageType language) =>
        CanBeRead(language, App.Current) ? known[(int)language].Name : $"{(LanguageName)language}";

    /// <summary>Whether there is a font for it. Without one, all would be boxes, the way back included.</summary>
    public static bool CanBeRead(LanguageType language, App app) => app.Machine.HasLetters(known[(int)language].Name);

    /// <summary>
    /// The one that the command line asks for, else the player's choice, else the first of his system's that the game speaks. One that
    /// can't be read is passed over.
    /// </summary>
    public static LanguageType Preferred(App app, LanguageType? asked = null)
    {
        foreach (var language in Wanted(app, asked))
        {
            if (CanBeRead(language, app)) return language;
            app.Log.Warn($"No font here has the letters of {(LanguageName)language}, so the game speaks another language.");
        }
        return LanguageType.EN;
    }

    static IEnumerable<LanguageType> Wanted(App app, LanguageType? asked)
    {
        if (asked is { } language) yield return language;
        if (Enum.TryParse<LanguageType>(app.Settings.GetString(Constant.keyLanguage), out var chosen)) yield return chosen;
        foreach (var code in app.Machine.Languages())
        {
            var index = Array.FindIndex(known, known => known.Codes.Contains(code));
            if (index >= 0) yield return (LanguageType)index;
        }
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
