/*
 * Offers one card per value of LanguageType in a two-column grid, with the current language
 * switched on. A tap closes the dialog and passes the choice to Languages.
 */
namespace Strivane.Game;

/// <summary>All languages that the game speaks, each in its own letters. One that this computer has no font for can't be chosen.</summary>
public sealed class LanguageDialog : Dialog
{
    public LanguageDialog() : base("LanguageDialog", "_Language", Popup.Question)
    {
        var spoken = LocalizationManager.Instance.currentLanguage;
        var group = new ToggleGroup();
        var cards = Window.Body.Add(new Grid("Languages") { Columns = 2, CellHeight = 112, Place = Place.TopWide(0, 0) });
        cards.GapX = 24;
        cards.GapY = 24;
        foreach (var language in Enum.GetValues<LanguageType>())
        {
            // Decides both whether the card reacts and which colour its name has, so an unreadable
            // language stays visible but greyed.
            var canBeRead = Languages.CanBeRead(language, App);
            var card = cards.Add(new AnswerCard($"{language}", group) { Interactable = canBeRead });
            card.Content.Add(new Label("Name", Languages.NameOf(language))
            {
                Verbatim = true,
                Style = Letter.Row.Centered,
                Color = canBeRead ? Palette.Ivory : Palette.Disabled,
                Place = Place.Fill(20, 0, 20, 0),
            });
            // Set before the handler is added, and exactly one card can match the current
            // language.
            card.On = language == spoken;
            // The loop variable is new in each round, so every card keeps its own language.
            card.Clicked.Add(this, () => Choose(language));
        }
    }

    void Choose(LanguageType language)
    {
        Close();
        Languages.Choose(language);
    }

    [Preview("settings-language")]
    static Node Open() => MenuPreviews.Open(MainMenuUIPanelState.SettingsPanel, static menu => menu.AddAbove(new LanguageDialog()));
}
