/*
 * Puts a picker of emojis and one of preset lines into a tray and shows one of them at a time.
 * Both constructors go through Fill, which ties the signals: a tab leads to Select, and anything
 * sent leads to OnBack, which closes the tray. The base class calls StandBeside or StandBelow
 * again on each frame, by the table's shape, so these two only set places.
 */
namespace Strivane.Game;

/// <summary>Emojis and preset lines on two tabs.</summary>
public abstract class TalkScreen : TrayScreen
{
    const float TailAt = 0.75f;

    readonly SegmentedSwitch tabs = new("Tabs", "_Emojis", "_Chat");
    readonly HudUIHeader hudUIHeader = new();
    readonly Picker emojiObject, chatObject;

    protected TalkScreen(MatchScene scene, EmojiPicker emojis, ChatPicker lines) : base(scene, Screens.ScreenChatAndEmoji, TailAt) =>
        (emojiObject, chatObject) = Fill(emojis, lines);

    protected TalkScreen(string name, MatchTable table, EmojiPicker emojis, ChatPicker lines) : base(name, table, TailAt) =>
        (emojiObject, chatObject) = Fill(emojis, lines);

    public void EmojiTabSelect() => Select(0);
    public void ChatTabSelect() => Select(1);

    protected override void OnShow()
    {
        // Each opening starts on the emojis, whichever tab was chosen last.
        EmojiTabSelect();
        base.OnShow();
    }

    protected override bool IsOpenedBy(Button button) => button.Name == "btnChat";

    protected override void StandBeside(float height)
    {
        tabs.Place = Place.Box(18, 18, 316, Control);
        hudUIHeader.X = 4;
        hudUIHeader.Y = height / 2 - 140;
        // The emojis begin 78 lower than the lines, because the balances, shown only with them,
        // stand between.
        emojiObject.Place = Place.Fill(10, 182, 10, 8);
        chatObject.Place = Place.Fill(10, 104, 10, 8);
    }

    protected override void StandBelow(float height)
    {
        tabs.Place = Place.Box(40, 42, 400, Control);
        hudUIHeader.X = 192;
        // The middle of the tabs' row: 42 + 76 / 2 = 80 below the top.
        hudUIHeader.Y = height / 2 - 80;
        emojiObject.Place = chatObject.Place = Place.Fill(32, 130, 32, 0);
    }

    (Picker, Picker) Fill(Picker emojis, Picker lines)
    {
        Content.Add(tabs).Chosen.Add(this, Select);
        Content.Add(hudUIHeader);
        foreach (var picker in new[] { emojis, lines }) Content.Add(picker).Sent.Add(this, OnBack);
        return (emojis, lines);
    }

    void Select(int tab)
    {
        tabs.Show(tab);
        emojiObject.Active = tab == 0;
        chatObject.Active = tab == 1;
        hudUIHeader.Active = tab == 0;
    }
}
