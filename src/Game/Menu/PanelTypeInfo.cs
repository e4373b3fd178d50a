/*
 * Lets the player switch between two explanations in a popup that starts hidden. OnShow picks the
 * tab of the current game type and fills in its text, and a tap on a tab goes through the same
 * Explain. The dimmed background, the OK button and the popup's own close button all lead to
 * OnClickClose.
 */
namespace Strivane.Game;

/// <summary>Explains the two kinds of game.</summary>
public sealed class PanelTypeInfo : Node
{
    const float OpeningTime = 0.3f;

    readonly Node window;
    readonly SegmentedSwitch tabs;
    readonly Label text;
    Dictionary<string, string>? texts;

    public PanelTypeInfo() : base("PanelTypeInfo")
    {
        Active = false;
        Add(new Dim()).Clicked.Add(this, OnClickClose);
        window = Add(new Node("Window"));
        var popup = window.Add(new Popup("BG", "_Two games"));
        popup.Body.Add(tabs = new SegmentedSwitch("Tabs", "_Black and white", "_Free style") { Place = Place.TopWide(0, 88) });
        popup.Body.Add(text = new Label("Text") { Style = Letter.Body.Centered.Wrapped, Color = Palette.Ivory, Place = Place.TopWide(0, 200, 16) });
        var btnClose = new PrimaryButton("BtnOK", "_OK");
        popup.Body.Add(new ButtonRow(btnClose));
        btnClose.Clicked.Add(this, OnClickClose);
        popup.Close!.Clicked.Add(this, OnClickClose);
        tabs.Chosen.Add(this, Explain);
    }

    public void OnClickClose() => Active = false;

    protected override void OnShow()
    {
        // A game type other than blackAndWhite, None included, opens on the second tab.
        var tab = GameManager.Instance.gameType == GameType.blackAndWhite ? 0 : 1;
        tabs.Show(tab);
        Explain(tab);
        window.PopIn(OpeningTime);
    }

    void Explain(int tab)
    {
        // Read at the first need and then kept. A missing asset counts as "{}", and a missing key
        // gives an empty text.
        texts ??= Json.Read<ModeTexts>(SVResourceHandler.Instance.GetTextAsset("Modes_EN") ?? "{}").PanelTypeInfo;
        text.Text = texts.GetValueOrDefault(tab == 0 ? "TextBW" : "TextFSOffline", "");
    }

    sealed class ModeTexts
    {
        public Dictionary<string, string> PanelTypeInfo = [];
    }
}
