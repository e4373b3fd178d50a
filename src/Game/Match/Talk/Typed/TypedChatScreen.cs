/*
 * Builds the shared frame of a chat screen for typed lines: the player's ID on top, the list with
 * its notices in the middle, the field and send button at the foot. A derived class hands in the
 * list and works with the protected parts; no sending is attached to the button here. Showing the
 * screen empties the field, typing switches the button, and each frame fits the list to the
 * notice.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>A field for a line of one's own, below what has been said so far.</summary>
public abstract class TypedChatScreen : TrayScreen
{
    public const int LongestLine = 100;

    /// <summary>
    /// Sets both the notice's height and the room the list leaves for it, so the two change
    /// together.
    /// </summary>
    const float NoticeHeight = 92;

    protected readonly InputField inputCustomMessage;
    protected readonly Button btnSend;

    /// <summary>Says to a guest why he can't write. It stands below the lines, which he may still read.</summary>
    protected readonly Node FbNotification;

    readonly Label playerIdText;
    readonly Node above, history;

    protected TypedChatScreen(MatchScene scene, ChatList history) : base(scene, Screens.ScreenGroupChat, tailAt: 0.25f)
    {
        Content.Add(playerIdText = new Label("playerIdText") { Verbatim = true, Style = Letter.Caption.Wrapped, Color = Palette.Muted });
        Content.Add(above = new Node("Above")).Add(this.history = history);
        above.Add(FbNotification = new Well("FbNotification", 0.96f)
        {
            Radius = 30,
            Active = false,
            Place = Place.BottomWide(NoticeHeight / 2, NoticeHeight),
        });
        FbNotification.Add(new Label("Text", "_Sign in to write lines of your own.")
        {
            Style = Letter.Caption.Centered.Wrapped,
            Color = Palette.Ivory,
            Place = Place.Fill(24, 4, 24, 4),
        });
        Content.Add(inputCustomMessage = new InputField("InputCustomMessage")
        {
            Field = { Limit = LongestLine, HintStyle = Letter.SmallBody },
        });
        Content.Add(btnSend = new IconButton("BtnSend", MaterialIconKind.Send, Palette.Secondary));
        var keyboard = Add(new KeyBoardEventHandler(Panel));
        inputCustomMessage.Field.Focused.Add(this, hasFocus =>
        {
            if (hasFocus) keyboard.OnFocusGain();
            else keyboard.OnFocusLost();
        });
        inputCustomMessage.Field.Changed.Add(this, _ => OnValueChanged());
    }

    protected static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>
    /// The text is compared untrimmed, so a single space already turns the button on.
    /// </summary>
    public void OnValueChanged() => btnSend.Interactable = inputCustomMessage.Text != "";

    /// <summary>Lays a note over the lines that were said; it begins hidden.</summary>
    protected T Cover<T>(T note, string text) where T : Node
    {
        note.Active = false;
        note.Touchable = true;
        above.Add(note).Add(new Well("Ground", 0.96f) { Radius = 30 });
        var lines = note.Add(new Column("Text") { Gap = 12, Fits = false, Place = Place.Fill(28, 0, 28, 0) });
        foreach (var (words, color) in new[] { (text, Palette.Ivory), ("_Emojis and ready-made lines are under Chat.", Palette.Muted) })
            lines.Add(new Label("Line", words)
            {
                Style = Letter.SmallBody.Centered.Wrapped,
                Color = color,
                Grows = true,
                Place = Place.TopWide(0, 0),
            });
        return note;
    }

    /// <summary>Whoever opens the screen wants to write.</summary>
    protected void FocusField()
    {
        // A locked field gets no focus, so the field must have been opened or locked before this
        // call.
        if (inputCustomMessage.Field.Interactable) App.Input.Focus = inputCustomMessage.Field;
    }

    protected override void OnShow()
    {
        base.OnShow();
        inputCustomMessage.Text = "";
        playerIdText.Text = Phrase.Of("_Player ID : {0}", Data.PlayerProfileData._id);
        // Called outright, so that the button's state doesn't hang on whether emptying the field
        // raises a change.
        OnValueChanged();
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        // Looked up in every frame, because the notice can be switched without a call to this
        // class. While it shows, the list ends 92 + 8 = 100 above the foot of its area.
        history.Place = Place.Fill(0, 0, 0, FbNotification.Active ? NoticeHeight + 8 : 0);
    }

    /// <summary>
    /// The button is known by its name alone, so renaming it cuts the way to this screen.
    /// </summary>
    protected override bool IsOpenedBy(Button button) => button.Name == "btnCustomChat";

    protected override void StandBeside(float height)
    {
        playerIdText.Place = Place.Box(26, 18, 308, Control);
        // The field's top lies 102 above the foot, so an inset of 114 leaves a gap of 12. The
        // other layout keeps the same gap with 136 and 124.
        above.Place = Place.Fill(18, 106, 18, 114);
        inputCustomMessage.Place = Place.Box(18, height - 102, 308, 84);
        btnSend.Place = Place.Box(338, height - 102, 84, 84);
    }

    protected override void StandBelow(float height)
    {
        playerIdText.Place = Place.Box(48, 42, 900, Control);
        above.Place = Place.Fill(40, 124, 40, 136);
        inputCustomMessage.Place = Place.Box(40, height - 124, 888, 96);
        btnSend.Place = Place.Box(944, height - 124, 96, 96);
    }
}
