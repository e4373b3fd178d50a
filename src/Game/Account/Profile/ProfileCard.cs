using Material.Icons;

namespace Strivane.Game;

/// <summary>A player at full size: picture, name, country, winning streak and level.</summary>
public sealed class ProfileCard : Surface
{
    const float Left = 400, Wide = 552;

    readonly Avatar picture;
    readonly Label name, country, streak, level, experience;
    readonly Image flag;
    readonly ProgressBar bar;

    public ProfileCard(bool isOwn = true) : base("Card", Palette.Festive)
    {
        Radius = 44;
        EdgeLight = Palette.BrassEdge;
        Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.Left(200, 0, 380, 380) });
        Add(picture = new Avatar { Place = Place.Left(200, 0, 300, 300) });
        Add(new IconButton("BtnEdit", MaterialIconKind.Pencil)
        {
            Active = isOwn,
            Place = Place.Box(272, 254, 84, 84),
        }).Clicked.Add(this, Edit.Raise);

        var btnName = Add(new Button("BtnEditName") { Interactable = isOwn, Place = Place.Box(Left, 32, Wide, 88) });
        btnName.Add(name = new Label("Name")
        {
            Verbatim = true,
            Style = Letter.Amount.At(68) with { Smallest = 0.5f },
            Color = Palette.Ivory,
        });
        btnName.Clicked.Add(this, Edit.Raise);

        var lines = Add(new Column("Lines") { Gap = 6, Fits = false, Place = Place.Box(Left, 122, Wide, 112) });
        flag = lines.Add(new Node("Country") { Place = Place.TopWide(0, 48) }).Add(new Image("Flag")
        {
            Radius = 5,
            Place = Place.Left(22, 0, 44, 33),
        });
        flag.Parent!.Add(country = new Label("Text") { Style = Letter.Value, Color = Palette.OnFestive, Place = Place.Fill(58, 0, 0, 0) });
        var run = lines.Add(new Node("Streak") { Place = Place.TopWide(0, 48) });
        run.Add(new Icon("Fire", MaterialIconKind.Fire) { Color = Palette.AmberLine, Place = Place.Left(22, 0, 42, 42) });
        run.Add(streak = new Label("Text") { Style = Letter.Toast, Color = Palette.Coins, Place = Place.Fill(58, 0, 0, 0) });

        Add(level = new Label("Level") { Style = Letter.CardTitle, Color = Palette.Ivory, Place = Place.Box(Left, 252, 260, 44) });
        Add(experience = new Label("Experience")
        {
            Style = Letter.Caption.Right,
            Color = Palette.OnFestive,
            Place = Place.Box(Left + 260, 252, Wide - 260, 44),
        });
        Add(bar = new ProgressBar { Place = Place.Box(Left, 304, Wide, 28) });
    }

    /// <summary>The player wants to change picture or name.</summary>
    public Signal Edit { get; } = new();

    public void SetPlayerData()
    {
        var own = GameManager.Instance.dataManager.PlayerProfileData;
        picture.ShowOwn(256);
        Write(new()
        {
            s_name = own.s_name,
            s_country_code = own.s_country_code,
            winStreak = own.winStreak,
            level = own.level,
            xp = own.xp,
            xpReq = own.xpReq,
        });
        bar.Share = own.LevelShare;
    }

    /// <summary>Another player, as the server tells of him.</summary>
    public void Show(Stats player)
    {
        var data = GameManager.Instance.dataManager;
        data.SetPlayerImg(0, picture);
        ProfilePictureLoader.SetupProfilePicture(player.s_profile, picture, 256, player.loginType);
        picture.Frame = data.GetSpriteFrame(player.frame);
        Write(player);
        bar.Share = player.xpReq > 0 ? player.xp / (float)player.xpReq : 0;
    }

    void Write(Stats player)
    {
        name.Text = player.s_name;
        GameManager.Instance.LoadFlagDetails(player.s_country_code, flag, country);
        flag.Parent!.Active = flag.Picture != null;
        streak.Text = Phrase.Of("_Winning streak {0}", player.winStreak);
        level.Text = Phrase.Of("_Level {0}", player.level);
        experience.Text = $"{Constant.ViewFormatPrize(player.xp)}/{Constant.ViewFormatPrize(player.xpReq)}";
        experience.Active = player.xpReq > 0;
    }
}
