namespace Strivane.Game.Tests;

public class LanguageChoiceTests
{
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

    [Fact]
    public void All_that_is_shown_follows_the_choice_at_once()
    {
        using var chosen = OpenSettings(LanguageType.EN);
        chosen.Click("Rows/Language");
        chosen.Click("Languages/DE");
        chosen.Until(() => chosen.Says("Sprache"));
        chosen.Wait(2);
        using var always = OpenSettings(LanguageType.DE);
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

    static TestStage OpenSettings(LanguageType language)
    {
        var stage = new TestStage(app =>
        {
            GameServices.StartPastSignIn(app);
            LocalizationManager.Instance.SetLanguage(language);
            GameManager.Instance.opensSettings = true;
            app.Scenes.Load("IntroScene");
        });
        stage.See("SettingsPanel");
        stage.Wait(2);
        return stage;
    }

    static string Shown(TestStage stage)
    {
        var labels = stage.App.Root.AllActive().OfType<Label>().Where(static label => label.Visible && label.Text.Any(char.IsLetter));
        return string.Join('\n', labels.Select(static label => label.Text).Order());
    }
}
