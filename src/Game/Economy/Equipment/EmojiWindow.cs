/*
 * Lists the active emojis in a grid and explains them in a bubble that goes away by itself. OnShow
 * rebuilds the list on each visit from the catalogue and the stored set, which SelectedEmojis
 * first brings into line with the catalogue. The cells read items by index, so list and count must
 * change together.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The emojis that can be sent in a match, the player's own set first.</summary>
public sealed class EmojiWindow : Page
{
    const float HelpTime = 2, Around = GridItem.Margin, Side = Margin - Around, HelpMiddle = 318;

    readonly ListView<EmojiCellEquipment> grid;
    readonly SpeechBubble help;
    List<EquipmentItemData> items = [];

    public EmojiWindow(PanelEquipment panel, float top, float wideTop) : base(tabs: true, "WindowEmojis")
    {
        Put(grid = new("ScrollView", () => new(panel), (cell, index) => cell.Show(items[index]))
        {
            Columns = 4,
            Gap = 0,
            GapX = 0,
            CellHeight = 290,
            Padding = Around,
            Fades = true,
            Place = Place.Fill(Side, top - 2 * Around, Side, TabBar.Room + Around),
        }, Place.Fill(Side, wideTop - 2 * Around, Side, 0));
        var btnHelp = Put(new IconButton("BtnHelp", MaterialIconKind.HelpCircleOutline) { Place = Place.Box(956, top - 110, 84, 84) },
            Place.Top(HelpMiddle, 66 - wideTop, 84, 84));
        btnHelp.Clicked.Add(this, ClickShowHelp);
        help = new("_Emoji help", Tail.Up, 0.98f, 760) { Active = false };
        // The button ends at 956 + 84 = 1040, and so does the bubble.
        help.Place = Place.Box(1040 - help.Width, top + 10, help.Width, help.Height);
        Put(help, Place.Top(HelpMiddle + 42 - help.Width / 2, -wideTop - 10 - help.Height / 2, help.Width, help.Height));
    }

    static DataManager Data => GameManager.Instance.dataManager;

    public void ClickShowHelp()
    {
        // A tap while the bubble is up doesn't prolong it.
        if (help.Active) return;
        help.Active = true;
        After(HelpTime, HideHelp);
    }

    protected override void OnShow()
    {
        // A hide still pending from an earlier visit would cut short a bubble opened in this one.
        Cancel(HideHelp);
        HideHelp();
        var chosen = SelectedEmojis();
        // False sorts before true and the sort is stable: with 2 and 5 chosen, 1 to 5 become 2, 5,
        // 1, 3, 4.
        items = [.. Data.equipmentDataRoot.d.emojis.Where(static emoji => emoji.active != 0).OrderBy(emoji => !chosen.Contains(emoji.id))];
        grid.Items = items.Count;
        grid.Offset = 0;
    }

    void HideHelp() => help.Active = false;

    /// <summary>The stored set. If its size isn't that of the catalogue's own set, the catalogue's replaces it.</summary>
    static List<int> SelectedEmojis()
    {
        var defaults = Data.equipmentDataRoot.d.emojis.Where(static emoji => emoji.spend.isdefault);
        List<int> listDefaultEmoji = [.. defaults.Select(static emoji => emoji.id)];
        // Sizes are compared, not ids: 3 stored against 4 defaults are replaced and saved, while 4
        // others are kept.
        if (Data.emojiSet.data.Count == listDefaultEmoji.Count) return Data.emojiSet.data;
        Data.emojiSet.data = listDefaultEmoji;
        Data.SaveEmojiSet();
        return listDefaultEmoji;
    }
}
