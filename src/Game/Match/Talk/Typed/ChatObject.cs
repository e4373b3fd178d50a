namespace Strivane.Game;

/// <summary>
/// One line of a history, under its sender's name and beside his picture: the own ones on the right, the others' on the left.
/// </summary>
public sealed class ChatObject : Node
{
    const float PictureSize = 72, Indent = PictureSize + 10, OneLine = 34, TwoLines = 56, PadX = 20, PadY = 12;

    static readonly TextStyle words = Letter.SmallBody.Wrapped;

    readonly bool isOwn;
    readonly Avatar imgProfilePic;
    readonly Label txtName, txtMessage;
    readonly Box textBg;

    public ChatObject(bool isOwn, string name, string message, string picture, LoginType login, string frame)
        : base(isOwn ? "OwnMessage" : "OthersMessage")
    {
        this.isOwn = isOwn;
        Place = Place.TopWide(0, PictureSize);
        Add(txtName = new Label("txtName", name) { Verbatim = true, Color = isOwn ? Palette.Mint : Palette.Muted });
        Add(textBg = new Box("TextBg") { Fill = isOwn ? Palette.TealFace : Palette.Ivory, Radius = 24 });
        textBg.Add(txtMessage = new Label("txtMessage", message)
        {
            Verbatim = true,
            Style = words,
            Color = isOwn ? Palette.Ivory : Palette.OnIvory,
        });
        txtMessage.Place = Place.Fill(PadX, 0, PadX, 0);
        Add(imgProfilePic = new Avatar("imgProfilePic") { Frame = frame });
        GameManager.Instance.dataManager.SetPlayerImg(0, imgProfilePic);
        ProfilePictureLoader.SetupProfilePicture(picture, imgProfilePic, 256, login);
    }

    TextStyle NameStyle => Letter.Note with { Align = isOwn ? Align.Right : Align.Left };

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var room = Width - Indent;
        if (room <= 4 * PadX) return;
        var text = new TextBlock(txtMessage.Text, words, room - 2 * PadX);
        var width = Math.Min(room, MathF.Ceiling(text.Width) + 2 * PadX + 2);
        var height = MathF.Ceiling(text.Height) + 2 * PadY;
        imgProfilePic.Place = Place.Box(isOwn ? Width - PictureSize : 0, 4, PictureSize, PictureSize);

        // A report asks for the id behind a name, so it is never cut off: in a narrow tray it takes a line of its own.
        var isLong = TextBlock.NaturalWidth(txtName.Text, NameStyle) > room - 6;
        var nameHeight = isLong ? TwoLines : OneLine;
        txtName.Style = isLong ? NameStyle with { Size = 22, LineHeight = 1.2f, Wrap = true } : NameStyle;
        txtName.Place = Place.Box(isOwn ? 0 : Indent + 6, 0, room - 6, nameHeight);
        textBg.Place = Place.Box(isOwn ? room - width : Indent, nameHeight, width, height);
        this.Grow(Width, nameHeight + height);
    }
}
