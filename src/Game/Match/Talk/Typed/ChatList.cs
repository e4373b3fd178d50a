namespace Strivane.Game;

/// <summary>Lines that were said, one below the other; or a word that there are none.</summary>
public abstract class ChatList : ScrollView
{
    readonly Label empty;

    protected ChatList() : base("ChatHistoryScroll", content: new Column("Content") { Gap = 14, Padding = 6 })
    {
        Fades = true;
        Add(empty = new Label("Empty", "_Nothing has been said yet") { Style = Letter.SmallBody.Centered.Wrapped, Color = Palette.Hint });
    }

    protected void Put(int index, ChatObject entry)
    {
        Content.Insert(index, entry);
        empty.Active = false;
    }
}
