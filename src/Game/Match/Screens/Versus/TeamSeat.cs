/*
 * Builds the nodes for a free seat and for a taken one together, and switches between them by
 * making them active or not. Wait empties the seat, either searched or merely vacant; Show fills
 * it with a player and may be called again for the same one. My own seat also has two marks, of
 * which IsHost picks one. Wait hides both, so IsHost has to be set anew after it.
 */
using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>One of four who are about to play, on his team's card. Until somebody has the seat, it is looked for or kept free.</summary>
public class TeamSeat : Node
{
    public const int Own = 0, Partner = 1;

    protected readonly MatchMakerScroller _MatchMakerScroller;

    /// <summary>The line below the name: what he is to me, or a button.</summary>
    protected static readonly Place Below = Place.Top(0, -478, 236, 78);

    readonly Avatar _ImgPic;
    readonly Label _TxtPlayerName, vacancy;
    readonly Node free, dots;
    /// <summary>
    /// Rivals have neither and the partner has only the role, hence the null checks in Wait and
    /// Show.
    /// </summary>
    readonly Node? role, host;

    /// <param name="index">Mine, my partner's, and the two rivals'.</param>
    public TeamSeat(int index) : base($"Player{index + 1}")
    {
        var ring = index <= Partner ? Palette.PlateLight : Palette.RivalsRing;
        var soft = index <= Partner ? Palette.OnPlate : Palette.OnRivals;
        Add(free = new Node("Free") { Place = Place.Top(0, -226, 232, 232) });
        free.Add(new Box("Ring") { Fill = ring, Radius = 116 });
        free.Add(new Image("Nobody") { Picture = "avatar-nobody", Radius = 108, Place = Place.Fill(8, 8, 8, 8) });
        // It lies exactly over the nobody picture, which comes into sight once the scroller is
        // inactive. The starts at 0, 0.29, 0.58 and 0.87 keep the four seats from rolling in step,
        // and stay below the scroller's restart at 0.99.
        free.Add(_MatchMakerScroller = new MatchMakerScroller { fraction = 0.29f * index, Place = Place.Fill(8, 8, 8, 8) });
        _MatchMakerScroller.Add(new Label("Mark", "?") { Style = Letter.Amount.Centered, Color = Palette.Ivory });
        Add(_ImgPic = new Avatar("ImgPic") { Place = Place.Top(0, -226, 264, 264) });
        var line = Place.TopWide(-394, 56, 24);
        Add(_TxtPlayerName = new Label("TxtPlayerName")
        {
            Verbatim = true,
            Style = Letter.AccountName.Centered,
            Color = Palette.Ivory,
            Place = line,
        });
        Add(vacancy = new Label("Vacancy", "_Free seat") { Style = Letter.Tip.Centered, Color = soft, Place = line });
        Add(dots = new WaitingDots { Place = line });
        if (index == Partner)
            Add(role = new Label("Role", "_Your partner")
            {
                Style = Letter.Stat.Centered,
                Color = soft,
                Place = Place.TopWide(-462, 44, 90),
            });
        if (index == Own)
        {
            role = Mark("Role", "_You", MaterialIconKind.Account);
            host = Mark("Host", "_You, the host", MaterialIconKind.Crown);
        }
        // Comes last, since it needs the nodes built above.
        Wait(isSearched: true);
    }

    /// <summary>Where this player's coins leave from.</summary>
    public Vector2 _CoinAnimStartPos => _ImgPic.CanvasMiddle;

    /// <summary>For my own seat: the room is mine.</summary>
    public bool IsHost
    {
        // Holds for index 0 only: host is null on the other seats, and setting this there throws.
        set
        {
            role!.Active = !value;
            host!.Active = value;
        }
    }

    public void Wait(bool isSearched)
    {
        free.Active = true;
        _MatchMakerScroller.Active = isSearched;
        dots.Active = isSearched;
        vacancy.Active = !isSearched;
        _ImgPic.Active = false;
        _TxtPlayerName.Text = "";
        role?.Active = false;
        host?.Active = false;
    }

    public void Show(Contender player)
    {
        var name = Constant.ViewFormatName(player.Name);
        // Compared before the text is replaced: a repeated Show for the same name keeps the
        // picture and does not pop, while after Wait the text is empty and a name counts as new.
        if (name != _TxtPlayerName.Text)
        {
            _ImgPic.Picture = "avatar-nobody"; // while a picture loads, another's must not stand there
            if (Visible) _ImgPic.ScaleTo(0.6f, 1, 0.35f, Ease.OutBack);
        }
        free.Active = false;
        dots.Active = false;
        vacancy.Active = false;
        _ImgPic.Active = true;
        _TxtPlayerName.Text = name;
        // Keeps the plain mark hidden where the host's is already on, so Show does not undo
        // IsHost.
        role?.Active = host is not { Active: true };
        ProfilePictureLoader.SetupProfilePicture(player.Picture, _ImgPic, 256, player.Login);
        SetFrame(player.Frame);
    }

    public void SetFrame(int argFrame) => _ImgPic.Frame = GameManager.Instance.dataManager.GetSpriteFrame(argFrame);

    Chip Mark(string name, string text, Sign sign)
    {
        var chip = Add(new Chip(name, text, sign));
        chip.Place = Place.Top(0, -462, chip.Width, chip.Height);
        return chip;
    }
}
