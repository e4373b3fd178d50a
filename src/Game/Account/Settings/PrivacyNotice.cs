/*
 * Shows two notices, privacy and age, as tabs over one scrolling page, with a button that opens
 * the policy online. The constructor loads the texts and shows the first; choosing a tab calls
 * Show, which rebuilds the page. Open and OnClickPrivacyPolicy are static, so other screens can
 * use them without holding the dialog.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>What the game keeps of a player, in plain words, and the way to the policy itself.</summary>
public sealed class PrivacyNotice : Dialog
{
    readonly ScrollView page;

    public PrivacyNotice() : base("PrivacyNotice", "_Privacy")
    {
        Window.WideWidth = 1480;
        var notices = Tables.Get<Notices>("texts/Notices_EN");
        var tabs = Window.Body.Add(new SegmentedSwitch("Tabs", notices.privacy.title, notices.age.title) { Place = Place.TopWide(0, 88) });
        Window.Body.Add(page = new ScrollView("Page", content: new Column("Content") { Gap = 26 })
        {
            Fades = true,
            Place = Place.TopWide(0, 960),
        });
        var btnPolicy = new QuietButton("BtnPolicy", "_Privacy policy") { Sign = MaterialIconKind.OpenInNew, TextSize = 36 };
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnPolicy, btnOk));
        // The page shrinks from 960 to 700 in the wide layout, where there is less height.
        Window.Turned.Add(this, () => page.Height = Window.IsWide ? 700 : 960);
        // Fills the page for the first tab, as the handler for choosing a tab is added only
        // afterwards.
        Show(notices.privacy);

        tabs.Chosen.Add(this, tab => Show(tab == 0 ? notices.privacy : notices.age));
        btnPolicy.Clicked.Add(this, OnClickPrivacyPolicy);
        btnOk.Clicked.Add(this, Close);
    }

    public static void Open() => App.Current.Get<IntroSceneCanvas>().AddAbove(new PrivacyNotice());

    public static void OnClickPrivacyPolicy()
    {
        if (Needs.Internet()) App.Current.Links.Open(Constant.urlPrivacyPolicy);
    }

    void Show(Notice notice)
    {
        page.Content.IsPassage = true;
        // The old paragraphs must go first, or the new notice would be appended to them.
        page.Content.DestroyChildren();
        foreach (var paragraph in notice.text)
            page.Content.Add(new Label("Paragraph", paragraph)
            {
                Style = Letter.Value.Wrapped,
                Color = Palette.Ivory,
                Grows = true,
                Place = Place.TopWide(0, 0, 12),
            });
        // Back to the top; otherwise the new text would open where the last one was scrolled to.
        page.Offset = 0;
    }

    sealed class Notices
    {
        /// <summary>
        /// Both begin as empty notices, so a section that the table leaves out gives an empty title
        /// and no paragraphs, not a null.
        /// </summary>
        public Notice privacy = new(), age = new();
    }

    sealed class Notice
    {
        public string title = "";
        public List<string> text = [];
    }
}
