using Material.Icons;

namespace Strivane.Game;

/// <summary>Emojis and preset lines on two tabs, in a tray that leaves the board in sight: below it, or on the wide table beside it.</summary>
public abstract class TalkScreen : Node
{
    const float BelowBoard = 24, Control = 76;

    static readonly Place beside = Place.At(772, 22, 440, 756);

    readonly MatchScene scene;
    readonly Node zoomed;
    readonly Tray tray;
    readonly SegmentedSwitch tabs;
    readonly IconButton btnClose;
    readonly HudUIHeader hudUIHeader;
    readonly Picker emojiObject, chatObject;

    protected TalkScreen(MatchScene scene, EmojiPicker emojis, ChatPicker lines) : base(nameof(Screens.ScreenChatAndEmoji))
    {
        (this.scene, emojiObject, chatObject, Active) = (scene, emojis, lines, false);
        Add(zoomed = new Node("Zoomed")).Add(tray = new Tray("Tray", 0, veil: false) { IsKept = true });
        tray.Content.Add(tabs = new SegmentedSwitch("Tabs", "_Emojis", "_Chat"));
        tray.Content.Add(hudUIHeader = new HudUIHeader());
        tray.Content.Add(btnClose = new IconButton("btnClose", MaterialIconKind.Close));
        foreach (var picker in new Picker[] { emojis, lines }) tray.Content.Add(picker).Sent.Add(this, OnBack);
        tabs.Chosen.Add(this, Select);
        btnClose.Clicked.Add(this, OnBack);
        tray.Gone.Add(this, OnTrayGone);
    }

    public void EmojiTabSelect() => Select(0);
    public void ChatTabSelect() => Select(1);
    public void OnBack() => tray.Close();

    protected override void OnShow()
    {
        EmojiTabSelect();
        Stand();
        tray.Active = true;
    }

    protected override void OnHide() => tray.Active = false;

    // The table takes a new shape only after the window has.
    protected override void OnFrame(float time) => Stand();

    void Select(int tab)
    {
        tabs.Show(tab);
        (emojiObject.Active, chatObject.Active, hudUIHeader.Active) = (tab == 0, tab == 1, tab == 0);
    }

    void OnTrayGone()
    {
        if (scene.pScreenController.currScreen == Screens.ScreenChatAndEmoji) scene.pScreenController.GoBack();
    }

    void Stand()
    {
        var table = scene.Hud!.Table;
        (zoomed.Scale, zoomed.Place) = (table.Top.Scale, table.Top.Place);
        if (table.IsWide)
        {
            tray.Hang(beside);
            (tabs.Place, btnClose.Place, hudUIHeader.X, hudUIHeader.Y) = (Place.Box(18, 18, 316, Control), Place.Box(346, 18, Control, Control), 4, 238);
            (emojiObject.Place, chatObject.Place) = (Place.Fill(10, 182, 10, 8), Place.Fill(10, 104, 10, 8));
            return;
        }
        var height = scene.Board.ToCanvas(new(0, -scene.Board.Height / 2)).Y - BelowBoard;
        tray.Stand(height);
        (tabs.Place, btnClose.Place) = (Place.Box(40, 42, 400, Control), Place.Box(964, 42, Control, Control));
        (hudUIHeader.X, hudUIHeader.Y) = (192, height / 2 - 80);
        emojiObject.Place = chatObject.Place = Place.Fill(32, 130, 32, 0);
    }
}
