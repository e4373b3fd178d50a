namespace Strivane.Game;

/// <summary>The emojis that the player can send, in the order that the player has given them.</summary>
public class EmojiPicker(ITalk talk) : Picker("EmojiOptions", narrowestCell: 120, cellHeight: null)
{
    /// <summary>So many come with the game; and so many are offered where emojis can't be collected.</summary>
    const int BuiltIn = 16, FixedSet = 18;

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>Whether the emoji at this place of the catalogue has a picture: the later ones are downloads.</summary>
    public static bool CheckEmojiBundle(int id) => id < BuiltIn || Data.appJSONData.abConfig.emoji.Contains(id);

    public void OnClickSendEmoji(EquipmentItemData emoji)
    {
        talk.Send(emoji);
        Sent.Raise();
    }

    protected virtual EmojiOption CreateCell(string name) => new(name);

    protected override void OnWake() => ABHandler.Instance.ABDownloaded.Add(this, ShowDownloads);

    // A match that is resumed at the start may be there before the catalogue is.
    protected override void OnShow()
    {
        if (Cells.Children.Count == 0) CreateCells();
    }

    void ShowDownloads(ABTAG _)
    {
        foreach (var cell in Cells.Children.OfType<EmojiOption>()) cell.Picture = Data.GetSpriteEmoji(cell.GetId());
    }

    void CreateCells()
    {
        var emojiInventory = Data.equipmentDataRoot.d.emojis;
        var isFixed = Data.appJSONData.settings.enable_emoji < 1;
        var offered = isFixed
            ? emojiInventory.Take(FixedSet).OrderBy(static emoji => emoji.spend.amt <= 0)
            : InOwnOrder(emojiInventory);
        foreach (var emoji in offered)
        {
            var cell = Cells.Add(CreateCell($"CellEmoji{emoji.id}"));
            cell.SetData(isFixed || IsOwn(emoji), emoji, Data.GetSpriteEmoji(emoji.id), OnClickSendEmoji);
        }
    }

    /// <summary>Those of a season that aren't won yet, then the player's order, then the catalogue's.</summary>
    static IEnumerable<EquipmentItemData> InOwnOrder(List<EquipmentItemData> catalogue) =>
        catalogue.Where(static (_, position) => CheckEmojiBundle(position)).OrderBy(PlaceOf);

    static int PlaceOf(EquipmentItemData emoji)
    {
        if (!IsOwn(emoji)) return -1;
        var place = Data.emojiSet.data.IndexOf(emoji.id);
        return place >= 0 ? place : int.MaxValue;
    }

    static bool IsOwn(EquipmentItemData emoji) =>
        emoji.state == EuipmentItemStatus.PURCHASED || emoji.currencyType != EuipmentCurrencyType.SEASON_PASS;
}
