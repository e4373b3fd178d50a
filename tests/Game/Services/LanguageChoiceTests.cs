/*
 * Checks which language the game settles on, and that a choice made in the settings reaches the
 * texts on the screen. Two theories ask Languages.Preferred on a bare App whose Machine supplies
 * the system's languages and, in one of them, the test for letters. The other tests open the
 * settings panel on a stage through OpenSettings, pick a language there, and read the labels that
 * result.
 */
namespace Strivane.Game.Tests;

public class LanguageChoiceTests
{
    /// <summary>It has no letters but Latin ones.</summary>
    static readonly Machine WithoutFonts = new() { HasLetters = static text => text.All(static letter => letter < 0x250) };

    /// <summary>
    /// Unknown codes are passed over: "pt bn de" skips pt and stops at bn, and a stored "XX" gives
    /// way to the system's de. An empty system list still splits into one empty name, which leads
    /// to English.
    /// </summary>
    [Theory]
    [InlineData("", "", LanguageType.EN)]
    [InlineData("", "pt en", LanguageType.EN)]
    [InlineData("", "pt bn de", LanguageType.BE)]
    [InlineData("", "in", LanguageType.ID)]
    [InlineData("KA", "de", LanguageType.KA)]
    [InlineData("XX", "de", LanguageType.DE)]
    public void It_speaks_the_players_language_or_the_first_of_his_system_that_it_knows(string chosen, string system, LanguageType spoken)
    {
        using var app = new App(new AppParts { Machine = new() { Languages = () => system.Split() } });
        if (chosen != "") app.Settings.Set(Constant.keyLanguage, chosen);
        Assert.Equal(spoken, Languages.Preferred(app));
    }

    /// <summary>
    /// A language whose letters can't be drawn is passed over like an unknown one. The order is the
    /// asked one, then the stored one, then the system's: an asked TA yields to the stored IT
    /// before de is looked at.
    /// </summary>
    [Theory]
    [InlineData(null, "", "ta", LanguageType.EN)]
    [InlineData(null, "", "ta fr", LanguageType.FR)]
    [InlineData(null, "TA", "de", LanguageType.DE)]
    [InlineData(LanguageType.TA, "IT", "de", LanguageType.IT)]
    public void It_speaks_no_language_that_would_be_boxes(LanguageType? asked, string chosen, string system, LanguageType spoken)
    {
        using var app = new App(new AppParts { Machine = WithoutFonts with { Languages = () => system.Split() } });
        if (chosen != "") app.Settings.Set(Constant.keyLanguage, chosen);
        Assert.Equal(spoken, Languages.Preferred(app, asked));
    }

    [Fact]
    public void A_language_without_a_font_is_named_in_Latin_letters_and_cannot_be_chosen()
    {
        using var stage = OpenSettings(LanguageType.EN, new AppParts { Machine = WithoutFonts });
        stage.Click("Rows/Language");
        var card = (AnswerCard)stage.See("Languages/TA");
        Assert.Equal(("Tamil", false), (stage.Read("Languages/TA"), card.Interactable));
        // The tap must leave the list open and the language as it was, or the click on French
        // would find nothing.
        stage.Tap(card);
        stage.Click("Languages/FR");
        stage.Until(() => stage.Says("Langue"));
    }

    [Fact]
    public void All_that_is_shown_follows_the_choice_at_once()
    {
        using var chosen = OpenSettings(LanguageType.EN);
        chosen.Click("Rows/Language");
        chosen.Click("Languages/DE");
        chosen.Until(() => chosen.Says("Sprache"));
        chosen.Wait(2);
        using var always = OpenSettings(LanguageType.DE);
        // A stage that was switched to German must show the same as one that began in German; any
        // label that missed the change would differ.
        Assert.Equal(Shown(always), Shown(chosen));
        foreach (var stage in new[] { always, chosen })
        {
            stage.Back();
            stage.See("MainMenuScreen");
            stage.Wait(2);
        }
        Assert.Equal(Shown(always), Shown(chosen));
        Assert.Equal(LanguageType.DE, Languages.Preferred(chosen.App));
    }

    static TestStage OpenSettings(LanguageType language, AppParts? parts = null)
    {
        var stage = new TestStage(app =>
        {
            // The language and the wish for open settings are set before the scene loads, because
            // the scene is what brings up the panel.
            GameServices.StartPastSignIn(app);
            LocalizationManager.Instance.SetLanguage(language);
            GameManager.Instance.opensSettings = true;
            app.Scenes.Load("IntroScene");
        }, parts: parts);
        stage.See("SettingsPanel");
        stage.Wait(2);
        return stage;
    }

    static string Shown(TestStage stage)
    {
        // Labels without letters are left out and the rest are sorted, so neither bare numbers nor
        // the order in the tree can make two stages differ.
        var labels = stage.App.Root.AllActive().OfType<Label>().Where(static label => label.Visible && label.Text.Any(char.IsLetter));
        return string.Join('\n', labels.Select(static label => label.Text).Order());
    }
}
