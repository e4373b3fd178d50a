/*
 * Lays out the panel and wires its controls to the handlers of the other part of the class. The
 * constructor builds both boxes, the divider and the code field; ShowBoxes then decides whether
 * the box for making a room is seen, and PlaceJoin sets the other box to suit. PlaceJoin runs
 * again whenever the page turns, as the place depends on page.Fills. At the end stand two previews
 * of the panel and the node that draws the picture on the upper part of the first box.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Material.Icons;

namespace Strivane.Game;

// The two boxes: to make a room, and to join one.
public sealed partial class PanelPrivateRoomCode
{
    /// <summary>
    /// Top, CreateHeight and Between add up to the place of the lower box, so a change of one moves
    /// the divider and that box together.
    /// </summary>
    const float Top = 172, CreateHeight = 800, Between = 128, JoinHeight = 740, PictureHeight = 456;
    const float WideMiddle = -58;

    /// <summary>
    /// Shared by the constructor and PlaceJoin, so that the box comes back to the same place after
    /// it stood alone.
    /// </summary>
    static readonly Place RightBox = Page.Half(right: true).Amid(WideMiddle, CreateHeight);

    readonly Page page;
    readonly Surface rectTransformCreate, rectTransformjoin;
    readonly Node or;
    readonly IconButton mBtnVideo;
    readonly InputField inputFieldRoomCode;

    public PanelPrivateRoomCode()
    {
        Add(page = new Page(name: "content") { Widest = 2054 });
        var header = page.Put(new Header("_Private room"));
        mBtnVideo = header.AddRight(new IconButton("BtnVideo", MaterialIconKind.HelpCircleOutline) { Place = Place.At(0, 0, 84, 84) });
        // Gets both of its places here, one for the tall page and one for the wide; PlaceJoin
        // moves only the other box.
        rectTransformCreate = page.Put(new Surface("RoomCreate")
        {
            Radius = 44,
            EdgeLight = null,
            Place = Place.Box(40, Top, 1000, CreateHeight),
        }, Page.Half(right: false).Amid(WideMiddle, CreateHeight));
        page.Add(or = Divider());
        rectTransformjoin = page.Put(new Surface("RoomJoin") { Radius = 44 }, RightBox);

        rectTransformCreate.Add(new Porch { Place = Place.TopWide(-PictureHeight / 2, PictureHeight) });
        rectTransformCreate.Add(new Box("Line") { Fill = Palette.Brass.Fade(0.7f), Place = Place.TopWide(-PictureHeight, 3) });
        rectTransformCreate.Add(new Box("Light") { Radius = 44, EdgeLight = Palette.BrightLight });
        Say(rectTransformCreate, 522, "_Create a room", "_Choose a table, then send its code to your friends.");
        var btnCreate = new SecondaryButton("BtnCreate", "_Create") { Sign = MaterialIconKind.Plus, TextSize = 46 };
        btnCreate.Place = Place.BottomWide(100, 120, 48);
        rectTransformCreate.Add(btnCreate);

        rectTransformjoin.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.Top(0, -124, 440, 240) });
        rectTransformjoin.Add(new Image("Key") { Picture = "key", Place = Place.Top(0, -124, 168, 168) });
        Say(rectTransformjoin, 262, "_Join a room", "_Type the code that a friend gave you.");
        rectTransformjoin.Add(inputFieldRoomCode = new InputField("InputFieldCode", "_Room code") { Place = Place.TopWide(-450, 132, 48) });
        var btnJoin = rectTransformjoin.Add(new PrimaryButton("BtnJoin", "_Join") { Sign = MaterialIconKind.Login, TextSize = 52 });
        btnJoin.Spends = true;
        btnJoin.Place = Place.BottomWide(116, 136, 48);

        var code = inputFieldRoomCode.Field;
        code.Style = Letter.Amount.Centered.At(72) with { Spacing = 8 };
        code.HintStyle = Letter.Subtitle.Centered.At(44);
        code.Limit = 12;
        // Keyboards of other scripts write digits of their own.
        code.Check = static (_, _, letter) => char.IsDigit(letter) ? (char)('0' + CharUnicodeInfo.GetDecimalDigitValue(letter)) : '\0';
        // Who pastes a friend's whole message gets only the code out of it, and not the digits of addresses.
        code.Pasted = static message => AnyCode().Match(message) is { Success: true } found ? found.Value : message;
        // The handler may write a cleaned code back into this same field.
        code.Changed.Add(this, (string typed) => OnRoomCodeChange(typed));
        code.Submitted.Add(this, _ => OnClickJoin());
        // A turn of the page changes page.Fills, and with it the place of the joining box and
        // whether the divider is seen.
        page.Turned.Add(this, PlaceJoin);
        mBtnVideo.Clicked.Add(this, OnClickVideo);
        btnCreate.Clicked.Add(this, OnClickCreate);
        btnJoin.Clicked.Add(this, OnClickJoin);
    }

    /// <summary>
    /// Finds the first run of exactly seven or eight digits that stands by itself: "Come to
    /// 48217305!" gives 48217305. A run of nine digits gives no match, and neither does
    /// "4821-7305", as each half is too short; such a message is passed on whole.
    /// </summary>
    [GeneratedRegex(@"\b[0-9]{7,8}\b")]
    private static partial Regex AnyCode();

    void ShowBoxes(bool canCreate)
    {
        // Set before PlaceJoin, which reads it to learn whether the joining box is alone.
        rectTransformCreate.Active = canCreate;
        PlaceJoin();
    }

    // Alone it stands in the middle, else below the other box or beside it.
    void PlaceJoin()
    {
        var isAlone = !rectTransformCreate.Active;
        // The divider belongs between two boxes that stand one below the other; it goes when they
        // are side by side or when there is only one.
        or.Active = !isAlone && !page.Fills;
        // 172 + 800 + 128 puts the top at 1100, right under the divider.
        var below = Place.Box(40, Top + CreateHeight + Between, 1000, JoinHeight);
        if (page.Fills) page.Put(rectTransformjoin, isAlone ? Place.At(0, WideMiddle, 1000, JoinHeight) : RightBox);
        else rectTransformjoin.Place = isAlone ? Place.At(0, 0, 1000, JoinHeight) : below;
    }

    /// <summary>
    /// Writes a title and, 60 lower, a line of text: with y = 522 they are placed at -522 and -582.
    /// Both boxes use it, to look alike.
    /// </summary>
    static void Say(Node box, float y, string title, string text)
    {
        box.Add(new Label("Title", title) { Style = Letter.ItemTitle.Centered, Color = Palette.Ivory, Place = Place.TopWide(-y, 68, 48) });
        var line = box.Add(new Label("Text", text) { Style = Letter.Body.Centered.At(32), Color = Palette.Muted });
        line.Place = Place.TopWide(-y - 60, 44, 48);
    }

    static Node Divider()
    {
        // Begins where the upper box ends, at 172 + 800 = 972, and fills the gap of 128 down to
        // the joining box.
        var row = new Node("Or") { Place = Place.Box(88, Top + CreateHeight, 904, Between) };
        row.Add(new Box("Left") { Fill = Palette.GhostLine.Fade(0.5f), Place = Place.Left(180, 0, 360, 2) });
        row.Add(new Label("Text", "_or") { Style = Letter.Input.Centered, Color = Palette.Muted, Place = Place.At(0, 0, 160, 48) });
        row.Add(new Box("Right") { Fill = Palette.GhostLine.Fade(0.5f), Place = Place.Right(-180, 0, 360, 2) });
        return row;
    }

    [Preview("private-room")]
    static Node Both() => Open(canCreate: true, "48217305");

    [Preview("private-room-join")]
    static Node JoinOnly() => Open(canCreate: false, "");

    /// <summary>
    /// The flag is set before the panel opens, because OnShow reads it; the code is entered
    /// afterwards, because OnShow empties the field.
    /// </summary>
    static Node Open(bool canCreate, string code) => MenuPreviews.Open(MainMenuUIPanelState.PanelPrivateRoomCode,
        menu => menu.FindDown<PanelPrivateRoomCode>()!.OnRoomCodeChange(code), before: () => Canvas.isPVPCreateRoomAvailable = canCreate);

    /// <summary>The lower part of the first lobby's picture: round at the top, straight below.</summary>
    sealed class Porch() : Node("Porch")
    {
        /// <summary>
        /// Two clips make the shape. The second is twice as high as the node, so its lower round
        /// corners fall outside the first and are cut off, which leaves a straight lower edge.
        /// </summary>
        protected override void Draw(Painter painter)
        {
            // At a width of 1000 the picture is 1000 / (640 / 420), about 656 high. Moved up by
            // 194 it still reaches to 462, enough for a node 456 high; a larger Above or
            // PictureHeight would leave a bare strip.
            const float Shape = 640f / 420, Above = 194;
            using (painter.Clip(new(0, 0, Width, Height), 0))
            using (painter.Clip(new(0, 0, Width, 2 * Height), 44))
                painter.Picture("lobby-1", SkiaSharp.SKRect.Create(0, -Above, Width, Width / Shape));
        }
    }
}
