/*
 * Shows one lobby as a card with a picture above and words and a Play button below. NewLobby
 * builds the cards, fills them through the setters and handles the button. The constructor
 * registers the movable parts with Put, giving each two distances below the picture, for a full
 * and for a low card. OnResize blends the two by the card's height and so sets their final Y; the
 * zero in their Place is just a start.
 */
using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The card of one lobby: its place, its prize, its entry and its board.</summary>
public sealed class NewLobbyScrollObj : Surface
{
    public const float CardHeight = 1240;
    const float WordsHeight = 680, LowCard = 890, LowWordsHeight = 592;

    public readonly PrimaryButton btnPlay;

    readonly Scenery mImgLobby;
    readonly Label txtLobby;
    readonly Figure winPrizeCoins, txtFreeEntry, LobbyCoinText, txtPlayesOnline;
    readonly Box playersFrame;
    /// <summary>
    /// Made ahead of the constructor's body, which hands it to LobbyCoinText as its sign; SetBoard
    /// later changes the picture in place.
    /// </summary>
    readonly Image board = new("Board") { Radius = 6 };
    readonly Box line;
    readonly List<(Node Word, float Below, float OnLow)> words = [];

    public NewLobbyScrollObj(bool isVip) : base(isVip ? "ScrollObjVip" : "ScrollObj", isVip ? Palette.Festive : Palette.Popup)
    {
        IsVipLobby = isVip;
        Radius = 56;
        Shadow = Palette.Middle;
        EdgeLight = null;
        var muted = isVip ? Palette.OnFestive : Palette.Muted;
        Add(mImgLobby = new Scenery { Picture = "lobby-vip" });
        Add(line = new Box("Line") { Fill = Palette.Brass.Fade(0.7f) });
        // The card's own edge light is off, and this box carries it instead, added after the
        // picture so that the picture doesn't cover it.
        Add(new Box("Light") { Radius = 56, EdgeLight = isVip ? Palette.BrassEdge : Palette.BrightLight });
        Add(playersFrame = new Box("PlayersOnline") { Fill = Palette.Well.Fade(0.86f), Radius = 28, Active = false });
        playersFrame.Add(txtPlayesOnline = new Figure("txtPlayesOnline", MaterialIconKind.AccountMultiple, Letter.Tapped, Palette.Ivory));
        txtPlayesOnline.Place = Place.At(0, 0, 0, 56);
        txtLobby = Put(72, 61, new Label("txtLobby")
        {
            Style = Letter.ItemTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 68, 40),
        });
        winPrizeCoins = Put(196, 160, new Figure("WinPrizeBG", Letter.Score.At(112)) { Place = Place.Top(0, 0, 0, 136) });
        Caption("_for the winner", 0, 283, 250, 32);
        Caption("_Entry", -166, 360, 316, 29);
        txtFreeEntry = Put(414, 362, new Figure("EntryFeeBG", Letter.PlayerName) { Place = Place.Top(-166, 0, 0, 48) });
        Put(390, 341, new Box("Between") { Fill = Palette.GhostLine.Fade(0.25f), Place = Place.Top(0, 0, 2, 92) });
        Caption("_Board", 166, 360, 316, 29);
        LobbyCoinText = Put(414, 362, new Figure("txtLobbyCoins", board, 52, Letter.PlayerName, Palette.Ivory)
        {
            Place = Place.Top(166, 0, 0, 52),
        });
        btnPlay = Put(564, 492, new PrimaryButton("BtnPlay", "_Play")
        {
            Spends = true,
            Sign = MaterialIconKind.Play,
            TextSize = 52,
            Place = Place.Top(0, 0, 624, 136),
        });
        Place = Place.Left(0, 0, Carousel.CardWidth, CardHeight);

        void Caption(string text, float x, float below, float onLow, float size) => Put(below, onLow, new Label("Caption", text)
        {
            Style = Letter.Body.Centered.At(size),
            Color = muted,
            Place = Place.Top(x, 0, 300, 44),
        });
    }

    /// <summary>
    /// Empty until NewLobby fills the card. A hidden card can keep the id of an earlier mode, so
    /// check Active as well.
    /// </summary>
    public string LobbyID { get; set; } = "";
    public bool IsVipLobby { get; }

    public void SetEntryFee(int fee) => txtFreeEntry.Text = Constant.ViewFormatPrize(fee);
    public void SetPrize(int prize) => winPrizeCoins.Text = Constant.ViewFormatPrize(prize);
    public void SetLobbyNumber(string argName) => txtLobby.Text = argName;
    public void SetLobbyPicture(string argName) => mImgLobby.Picture = argName;
    public void SetBoard(string picture) => board.Picture = picture;
    public void SetLobbyCoinText(string text) => LobbyCoinText.Text = Phrase.Of("_Puck Game", text);

    /// <summary>Without a number the line is hidden.</summary>
    public void SetPlayersOnline(int? number)
    {
        playersFrame.Active = number != null;
        // The text comes before the frame, whose width is taken from it: a text 300 wide gets a
        // frame of 344.
        txtPlayesOnline.Text = Phrase.Of("Players Online : {0}", Constant.ViewFormatPrize(number ?? 0));
        playersFrame.Place = Place.Box(28, 28, txtPlayesOnline.Width + 44, 56);
    }

    public void DestroySelf() => Destroy();

    // On a low card the words move together, and the picture gives way.
    protected override void OnResize()
    {
        // 1 at a height of 1240, 0 at 890 and below. At 1065 it is 0.5: the words get 636 and the
        // picture the remaining 429. Under 890 the words shrink no further and the picture alone
        // loses height.
        var share = Math.Clamp((Height - LowCard) / (CardHeight - LowCard), 0, 1);
        var picture = Height - float.Lerp(LowWordsHeight, WordsHeight, share);
        mImgLobby.Place = Place.TopWide(-picture / 2, picture);
        line.Place = Place.TopWide(-picture, 3);
        // Y is negative downwards. The Play button sits at -560 - 564 = -1124 on a full card and
        // at -298 - 492 = -790 on one 890 high.
        foreach (var (word, below, onLow) in words) word.Y = -picture - float.Lerp(onLow, below, share);
    }

    // A word stands so far below the picture, and so far on a low card.
    T Put<T>(float below, float onLow, T word) where T : Node
    {
        // Parts added with plain Add aren't in this list, and OnResize doesn't shift them with the
        // words.
        words.Add((word, below, onLow));
        return Add(word);
    }

    /// <summary>The picture at the head of the card: round at the top, straight below. A low one keeps the table in sight.</summary>
    sealed class Scenery() : Image("ImgIcon")
    {
        const float Shape = 640f / 420, TableAt = 0.72f;

        protected override void Draw(Painter painter)
        {
            // Covers the whole area without distortion. An area 960 by 430 gets a picture 960 by
            // 630; of the 200 too many, 0.72 or 144 are cut above and 56 below. If the area is
            // higher than the shape, the sides are cut equally.
            var width = Math.Max(Width, Shape * Height);
            var height = width / Shape;
            // The rounded clip is twice as high as the area, which puts its lower corners out of
            // sight. The second clip cuts the straight lower edge, and is needed just when the
            // picture is higher than the area.
            using (painter.Clip(new(0, 0, Width, 2 * Height), 56))
            using (height > Height ? painter.Clip(new(0, 0, Width, Height), 0) : null)
                painter.Picture(Picture!, SKRect.Create((Width - width) / 2, TableAt * (Height - height), width, height));
        }
    }
}
