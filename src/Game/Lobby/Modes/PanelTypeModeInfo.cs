/*
 * Explains one online mode at a time, with a picture and a text that depend on whether strangers
 * or friends play. Tabs and the public click methods all lead to Explain, which takes a position
 * in the modes table. The dialog is built hidden, and each show starts again at the first tab.
 */
namespace Strivane.Game;

/// <summary>Explains the online modes, each as it is played in the chosen company.</summary>
public sealed class PanelTypeModeInfo : Dialog
{
    /// <summary>
    /// The order matters: Explain and the VIP check in OnShow use fixed positions. Name is also
    /// part of the key under which a text is found.
    /// </summary>
    static readonly (string Name, string Title, string Picture)[] modes =
        [("1vs1", "_1 vs 1", "board-tilted"), ("2vs2", "_2 vs 2", "mode-2v2"), ("Vip", "_VIP", "mode-vip")];

    readonly SegmentedSwitch tabs;
    readonly Image picture;
    readonly Label text;
    Dictionary<string, string>? texts;

    public PanelTypeModeInfo() : base("PanelTypeModeInfo", "_Online modes")
    {
        Active = false;
        Stays = true;
        Window.Body.Add(tabs = new SegmentedSwitch("Tab", [.. modes.Select(static mode => mode.Title)]) { Place = Place.TopWide(0, 88) });
        foreach (var (i, mode) in modes.Index()) tabs[i].Name = $"Btn{mode.Name}";
        var well = Window.Body.Add(new Well { Place = Place.TopWide(0, 340) });
        well.Add(picture = new Image("Picture") { Place = Place.At(0, 0, 450, 300) });
        Window.Body.Add(text = new Label("Description") { Style = Letter.Body.Centered.Wrapped, Color = Palette.Ivory });
        text.Place = Place.TopWide(0, 160, 8);
        var btnClose = new PrimaryButton("BtnOK", "_OK");
        Window.Body.Add(new ButtonRow(btnClose));
        btnClose.Clicked.Add(this, OnClickClose);
        tabs.Chosen.Add(this, Explain);
    }

    public void OnClick1vs1() => Explain(0);
    public void OnClick2vs2() => Explain(1);
    public void OnClickVip() => Explain(2);
    public void OnClickClose() => Close();

    protected override void OnShow()
    {
        base.OnShow();
        OnClick1vs1();
        // Position 2 is the VIP tab, offered under the same condition as the tile on the mode
        // screen.
        tabs.Offer(2, OnlineModeSelectionScreen.OffersVip);
    }

    void Explain(int tab)
    {
        tabs.Show(tab);
        picture.Picture = modes[tab].Picture;
        var company = GameManager.Instance.ompGameType.IsPublic ? "" : "Room";
        texts ??= ModeTexts.Read().PanelTypeModeInfo;
        // For tab 1 the key is \"Text2vs2\" in public and \"Text2vs2Room\" among friends. A
        // missing key leaves the description empty.
        text.Text = texts.GetValueOrDefault($"Text{modes[tab].Name}{company}", "");
    }
}
