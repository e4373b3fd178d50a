using System.Globalization;

namespace Strivane.Game;

/// <summary>For developers: the numbers of the running board's physics, to be changed while it is played.</summary>
public sealed class PhysicsConfigSettingUI : Node, ITakesBack
{
    sealed record Value(string Name, string Title, Func<CarromCustomPhyConfig, float> Get, Action<CarromCustomPhyConfig, float> Set);

    static readonly Value[] values =
    [
        new("massStriker", "Striker mass", config => config.striker.mass, (config, value) => config.striker.mass = value),
        new("minFrictionStriker", "Striker friction, least", config => config.striker.mFriction, (config, value) => config.striker.mFriction = value),
        new("maxFrictionStriker", "Striker friction", config => config.striker.friction, (config, value) => config.striker.friction = value),
        new("powerStriker", "Striker power", config => config.striker.mPower, (config, value) => config.striker.mPower = value),
        new("pocketingPowerStriker", "Striker pocketing speed", config => config.striker.pPower, (config, value) => config.striker.pPower = value),
        new("fallSpeedStriker", "Striker fall", config => config.striker.fSpeed, (config, value) => config.striker.fSpeed = value),
        new("massCoin", "Puck mass", config => config.coins.mass, (config, value) => config.coins.mass = value),
        new("minFrictionCoin", "Puck friction, least", config => config.coins.mFriction, (config, value) => config.coins.mFriction = value),
        new("maxFrictionCoin", "Puck friction", config => config.coins.friction, (config, value) => config.coins.friction = value),
        new("pocketingPowerCoin", "Puck pocketing speed", config => config.coins.pPower, (config, value) => config.coins.pPower = value),
        new("fallSpeedCoin", "Puck fall", config => config.coins.fSpeed, (config, value) => config.coins.fSpeed = value),
        new("coinTorqueMultiplier", "Puck spin", config => config.coins.tMultiplier, (config, value) => config.coins.tMultiplier = value),
        new("coinEnergyLossOnWallCollision", "Puck loss at walls", config => config.coins.elwCollision, (config, value) => config.coins.elwCollision = value),
        new("aimDirectionSmoothness", "Aim follows direction", config => config.aim.dirSmoothness, (config, value) => config.aim.dirSmoothness = value),
        new("aimDistanceSmoothness", "Aim follows distance", config => config.aim.disSmoothness, (config, value) => config.aim.disSmoothness = value),
    ];

    readonly BoardView board;
    readonly InputField[] fields;

    public PhysicsConfigSettingUI(BoardView board) : base("settingPanel")
    {
        this.board = board;
        Active = false;
        board.Aim.Locks.While(this);
        Add(new Dim());
        var popup = Add(new Popup("Popup", "Physics") { Place = Place.At(0, 0, 920, 0) });
        var grid = popup.Body.Add(new Grid("Values") { Columns = 2, GapX = 24, GapY = 16, CellHeight = 116, Place = Place.TopWide(0, 0) });
        fields = [.. values.Select(value =>
        {
            var cell = grid.Add(new Node(value.Name));
            cell.Add(new Label("Title", value.Title) { Style = Letter.Caption, Color = Palette.Muted, Place = Place.TopWide(-18, 36) });
            var field = cell.Add(new InputField("Field"));
            field.Place = Place.BottomWide(38, 76);
            return field;
        })];
        popup.Body.Add(new ButtonRow(Button("God finger", OnClickgodFinger), Button("Powder", OnClickPowder), Button("Assistance", OnClickAsist)) { Place = Place.TopWide(0, 96) });
        var reset = new QuietButton("btnReset", "Reset");
        var save = new PrimaryButton("btnSave", "Save");
        reset.Clicked.Add(this, Reset);
        save.Clicked.Add(this, Save);
        popup.Body.Add(new ButtonRow(reset, save));
        popup.Close!.Clicked.Add(this, HideSettingPanel);
    }

    CarromCustomPhyConfig physicsConfig => board.Engine.carromCustomPhyConfig;

    public void ShowSettingPanel()
    {
        Active = true;
        RefreshUI();
    }

    public void HideSettingPanel() => Active = false;

    public void OnClickBack() => HideSettingPanel();

    public void RefreshUI()
    {
        foreach (var (field, value) in fields.Zip(values)) field.Text = value.Get(physicsConfig).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Takes what the fields say; what is no number counts as 0.</summary>
    public void Save()
    {
        foreach (var (field, value) in fields.Zip(values))
            value.Set(physicsConfig, float.TryParse(field.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : 0);
        board.Engine.ApplyCustomConfig();
    }

    public void Reset()
    {
        board.Power.Disarm();
        board.Engine.RestorePhysics();
        RefreshUI();
    }

    public void OnClickgodFinger() => Arm(PowerUpType.GOD_FINGER);

    public void OnClickPowder() => Arm(PowerUpType.POWDER);

    public void OnClickAsist()
    {
        App.Log.Info("========Aim Asist Activated=======");
        Arm(PowerUpType.ASSISTANCE);
    }

    void Arm(PowerUpType power)
    {
        board.Power.ActivatePower(power);
        RefreshUI();
    }

    SecondaryButton Button(string text, Action click)
    {
        var button = new SecondaryButton("btn" + text, text) { TextSize = 32 };
        button.Clicked.Add(this, click);
        return button;
    }
}
