using Material.Icons;

namespace Strivane.Game;

/// <summary>The emojis that can be sent in a match, the player's own set first.</summary>
public sealed class EmojiWindow : Node
{
    const float HelpTime = 2, Margin = GridItem.Margin;

    readonly ListView<EmojiCellEquipment> grid;
    readonly SpeechBubble help;
    List<EquipmentItemData> items = [];

    public EmojiWindow(PanelEquipment panel, float top) : base("WindowEmojis")
    {
        Add(grid = new("ScrollView", () => new(panel), (cell, index) => cell.Show(items[index]))
        {
            Columns = 4,
            Gap = 0,
            GapX = 0,
            CellHeight = 290,
            Padding = Margin,
            Fades = true,
            Place = Place.Fill(40 - Margin, top - 2 * Margin, 40 - Margin, TabBar.Room + Margin),
        });
        var btnHelp = Add(new IconButton("BtnHelp", MaterialIconKind.HelpCircleOutline) { Place = Place.Box(956, top - 110, 84, 84) });
        btnHelp.Clicked.Add(this, ClickShowHelp);
        Add(help = new("_Emoji help", Tail.Up, 0.98f, 760) { Active = false });
        help.Place = Place.Box(1040 - help.Width, top + 10, help.Width, help.Height);
    }

    static DataManager Data => GameManager.Instance.dataManager;

    public void ClickShowHelp()
    {
        if (help.Active) return;
        help.Active = true;
        After(HelpTime, HideHelp);
    }

    protected override void OnShow()
    {
        Cancel(HideHelp);
        HideHelp();
        var chosen = SelectedEmojis();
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
        if (Data.emojiSet.data.Count == listDefaultEmoji.Count) return Data.emojiSet.data;
        Data.emojiSet.data = listDefaultEmoji;
        Data.SaveEmojiSet();
        return listDefaultEmoji;
    }
}
