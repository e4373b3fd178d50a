using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The card of one lobby: its place, its prize, its entry and its board.</summary>
public sealed class NewLobbyScrollObj : Surface
{
    public const float CardHeight = 1240;
    const float PictureHeight = 560;

    public readonly PrimaryButton btnPlay;

    readonly Scenery mImgLobby;
    readonly Label txtLobby;
    readonly Figure winPrizeCoins, txtFreeEntry, LobbyCoinText, txtPlayesOnline;
    readonly Box playersFrame;
    readonly Image board = new("Board") { Radius = 6 };

    public NewLobbyScrollObj(bool isVip) : base(isVip ? "ScrollObjVip" : "ScrollObj", isVip ? Palette.Festive : Palette.Popup)
    {
        IsVipLobby = isVip;
        Radius = 56;
        Shadow = Palette.Middle;
        EdgeLight = null;
        Place = Place.Left(0, 0, 720, CardHeight);
        var muted = isVip ? Palette.OnFestive : Palette.Muted;
        Add(mImgLobby = new Scenery { Picture = "lobby-vip", Place = Place.TopWide(-PictureHeight / 2, PictureHeight) });
        Add(new Box("Line") { Fill = Palette.Brass.Fade(0.7f), Place = Place.TopWide(-PictureHeight, 3) });
        Add(new Box("Light") { Radius = 56, EdgeLight = isVip ? Palette.BrassEdge : Palette.BrightLight });
        Add(playersFrame = new Box("PlayersOnline") { Fill = Palette.Well.Fade(0.86f), Radius = 28, Active = false });
        playersFrame.Add(txtPlayesOnline = new Figure("txtPlayesOnline", MaterialIconKind.AccountMultiple, Letter.Tapped, Palette.Ivory));
        txtPlayesOnline.Place = Place.At(0, 0, 0, 56);
        Add(txtLobby = new Label("txtLobby") { Style = Letter.ItemTitle.Centered, Color = Palette.Ivory });
        txtLobby.Place = Place.TopWide(-632, 68, 40);
        Add(winPrizeCoins = new Figure("WinPrizeBG", Letter.Score.At(112)) { Place = Place.Top(0, -756, 0, 136) });
        Caption("_for the winner", 0, 843, 32);
        Caption("_Entry", -166, 920, 29);
        Add(txtFreeEntry = new Figure("EntryFeeBG", Letter.PlayerName) { Place = Place.Top(-166, -974, 0, 48) });
        Add(new Box("Between") { Fill = Palette.GhostLine.Fade(0.25f), Place = Place.Top(0, -950, 2, 92) });
        Caption("_Board", 166, 920, 29);
        Add(LobbyCoinText = new Figure("txtLobbyCoins", board, 52, Letter.PlayerName, Palette.Ivory));
        LobbyCoinText.Place = Place.Top(166, -974, 0, 52);
        Add(btnPlay = new PrimaryButton("BtnPlay", "_Play") { Spends = true, Sign = MaterialIconKind.Play, TextSize = 52 });
        btnPlay.Place = Place.Bottom(0, 116, 624, 136);

        void Caption(string text, float x, float y, float size) =>
            Add(new Label("Caption", text) { Style = Letter.Body.Centered.At(size), Color = muted, Place = Place.Top(x, -y, 300, 44) });
    }

    public string LobbyID { get; set; } = "";
    public bool IsVipLobby { get; }

    public void SetEntryFee(int fee) => txtFreeEntry.Text = Constant.ViewFormatPrize(fee);
    public void SetPrize(int prize) => winPrizeCoins.Text = Constant.ViewFormatPrize(prize);
    public void SetLobbyNumber(string argName) => txtLobby.Text = argName;
    public void SetLobbyPicture(string argName) => mImgLobby.Picture = argName;
    public void SetBoard(string picture) => board.Picture = picture;
    public void SetLobbyCoinText(string text) => LobbyCoinText.Text = LocalizationManager.Instance.GetTerm("_Puck Game", text);

    /// <summary>Without a number the line is hidden.</summary>
    public void SetPlayersOnline(int? number)
    {
        playersFrame.Active = number != null;
        txtPlayesOnline.Text = LocalizationManager.Instance.GetTerm("Players Online : {0}", Constant.ViewFormatPrize(number ?? 0));
        playersFrame.Place = Place.Box(28, 28, txtPlayesOnline.Width + 44, 56);
    }

    public void DestroySelf() => Destroy();

    /// <summary>The picture at the head of the card: round at the top, straight below.</summary>
    sealed class Scenery() : Image("ImgIcon")
    {
        protected override void Draw(Painter painter)
        {
            const float Shape = 640f / 420;
            using (painter.Clip(new(0, 0, Width, 2 * Height), 56))
                painter.Picture(Picture!, SKRect.Create((Width - Shape * Height) / 2, 0, Shape * Height, Height));
        }
    }
}
