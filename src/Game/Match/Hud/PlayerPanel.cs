using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>A seat at the table: the picture in the ring of the turn, the name, what was earned so far, and what the player says.</summary>
public partial class PlayerPanel : Node, IFolds
{
    readonly SeatColors colors;
    readonly Surface ground;
    readonly Node portrait;
    readonly TimerRing ring;
    readonly Box rim, chatOffIcon;
    readonly Label name, state;
    Tween? heartbeat;
    string doing = "";

    /// <param name="name">The node's name.</param>
    /// <param name="seat">Where it stands.</param>
    /// <param name="coins">What it has earned; null where a team counts together.</param>
    /// <param name="stakes">Hearts and coins; null where nothing is at stake.</param>
    /// <param name="colors">Those of its team, if it has one.</param>
    public PlayerPanel(string name, SeatSpot seat, CoinDisplay? coins, Stakes? stakes = null, SeatColors? colors = null) : base(name)
    {
        Seat = seat;
        Coins = coins;
        Stakes = stakes;
        this.colors = colors ?? SeatColors.Plain;
        Add(ground = new Surface("Ground") { Radius = 40 });
        Add(portrait = new Node("Portrait"));
        portrait.Add(ring = new TimerRing("Turn") { Place = Place.At(0, 0, 168, 168) });
        portrait.Add(rim = new Box("Rim") { Radius = 76, BorderWidth = 6, Place = Place.At(0, 0, 152, 152) });
        portrait.Add(Avatar = new Avatar("ImgProfile") { Ring = SKColors.Transparent, RingWidth = 10, Place = Place.At(0, 0, 152, 152) });
        chatOffIcon = new Disc("chatOffIcon", MaterialIconKind.MessageOff, 48, 28, Palette.Ruby) { Active = false, X = -54, Y = -52 };
        portrait.Add(chatOffIcon);
        Add(this.name = new Label("TxtPlayerName") { Verbatim = true, Color = Palette.Ivory });
        Add(state = new Label("TxtState") { Style = Letter.Caption });
        foreach (var part in new Node?[] { coins, coins?.Points, stakes }.OfType<Node>()) Add(part);
        IsOnTurn = false;
    }

    public SeatSpot Seat { get; }
    public Avatar Avatar { get; }
    public CoinDisplay? Coins { get; }
    public Stakes? Stakes { get; }
    public string Player { get => name.Text; set => name.Text = value; }

    /// <summary>The line under his name: what he is doing.</summary>
    public string State
    {
        get => state.Text;
        set
        {
            doing = value;
            ShowState();
        }
    }

    /// <summary>His connection is lost; until he is back, that line says so.</summary>
    public bool IsAway
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowState();
            Stand();
        }
    }

    /// <summary>What is left of the time for the turn, from 1 to 0.</summary>
    public float TimeLeft { set => ring.Share = value; }

    /// <summary>For a clock that runs the ring by itself.</summary>
    public TimerRing Ring => ring;

    /// <summary>The picture with its rings, 168 across: marks that belong to it go here.</summary>
    protected Node Portrait => portrait;

    public bool IsOnTurn
    {
        get;
        set
        {
            field = ring.Active = value;
            Warn(null);
            ground.Fill = value ? colors.OnTurn : colors.Waiting;
            ground.EdgeLight = value ? Palette.BrightLight : SKColors.White.Fade(0.15f);
            rim.Fill = value ? Palette.Well : Palette.WaitingBase;
            rim.Border = value ? Palette.Well : colors.Ring;
            ShowState();
        }
    }

    /// <summary>The picture swells and sinks once: its turn has come.</summary>
    public void HeartBeatEffect()
    {
        const float heartbeatScale = 1.1f, heartbeatTime = 1;
        heartbeat?.Stop();
        heartbeat = Count(-1, 1, heartbeatTime, Swell, Ease.Linear);

        void Swell(float at)
        {
            var scale = heartbeatScale - (heartbeatScale - 1) * Math.Abs(at);
            Avatar.Scale = rim.Scale = ring.Scale = scale;
        }
    }

    void ShowState()
    {
        state.Text = IsAway ? "_Connection lost" : doing;
        if (IsAway) state.Color = Palette.Alert;
        else state.Color = IsOnTurn ? Palette.Mint : colors.Muted;
    }

    /// <summary>Makes the picture answer a tap, as for the player's card.</summary>
    public Signal TapPicture() => portrait.Add(new PortraitButton("btnProfilePic") { Place = Place.At(0, 0, 152, 152) }).Clicked;
}
