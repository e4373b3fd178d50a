/*
 * Edits the physics config of a running board through a table of getters and setters. The
 * constructor makes one input field per table entry, and RefreshUI and Save pair the two by
 * position. Typed numbers reach the config only through Save, which then has the engine apply
 * them; opening, resetting or arming a power fills the fields from the config again.
 */
using System.Globalization;

namespace Strivane.Game;

/// <summary>For developers: the numbers of the running board's physics, to be changed while it is played.</summary>
public sealed class PhysicsConfigSettingUI : Node, ITakesBack
{
    /// <summary>
    /// Name becomes the name of the cell's node, Title its label. Get and Set receive the config at
    /// each call, so the static table is bound to no board.
    /// </summary>
    sealed record Value(string Name, string Title, Func<CarromCustomPhyConfig, float> Get, Action<CarromCustomPhyConfig, float> Set);

    /// <summary>
    /// The order here is the order of the cells and of the fields. A new entry gets its field, its
    /// display and its saving without any other change.
    /// </summary>
    static readonly Value[] values =
    [
        OfStriker("massStriker", "Striker mass", it => it.mass, (it, value) => it.mass = value),
        OfStriker("minFrictionStriker", "Striker friction, least", it => it.mFriction, (it, value) => it.mFriction = value),
        OfStriker("maxFrictionStriker", "Striker friction", it => it.friction, (it, value) => it.friction = value),
        OfStriker("powerStriker", "Striker power", it => it.mPower, (it, value) => it.mPower = value),
        OfStriker("pocketingPowerStriker", "Striker pocketing speed", it => it.pPower, (it, value) => it.pPower = value),
        OfStriker("fallSpeedStriker", "Striker fall", it => it.fSpeed, (it, value) => it.fSpeed = value),
        OfCoins("massCoin", "Puck mass", it => it.mass, (it, value) => it.mass = value),
        OfCoins("minFrictionCoin", "Puck friction, least", it => it.mFriction, (it, value) => it.mFriction = value),
        OfCoins("maxFrictionCoin", "Puck friction", it => it.friction, (it, value) => it.friction = value),
        OfCoins("pocketingPowerCoin", "Puck pocketing speed", it => it.pPower, (it, value) => it.pPower = value),
        OfCoins("fallSpeedCoin", "Puck fall", it => it.fSpeed, (it, value) => it.fSpeed = value),
        OfCoins("coinTorqueMultiplier", "Puck spin", it => it.tMultiplier, (it, value) => it.tMultiplier = value),
        OfCoins("coinEnergyLossOnWallCollision", "Puck loss at walls", it => it.elwCollision, (it, value) => it.elwCollision = value),
        OfAim("aimDirectionSmoothness", "Aim follows direction", it => it.dirSmoothness, (it, value) => it.dirSmoothness = value),
        OfAim("aimDistanceSmoothness", "Aim follows distance", it => it.disSmoothness, (it, value) => it.disSmoothness = value),
    ];

    readonly BoardView board;
    readonly InputField[] fields;

    /// <summary>
    /// Narrows the config to its striker part, so that an entry names just one member; OfCoins and
    /// OfAim do the same for theirs.
    /// </summary>
    static Value OfStriker(
        string name, string title, Func<CarromCustomPhyConfig.Striker, float> get, Action<CarromCustomPhyConfig.Striker, float> set) =>
        new(name, title, config => get(config.striker), (config, value) => set(config.striker, value));

    static Value OfCoins(
        string name, string title, Func<CarromCustomPhyConfig.Coin, float> get, Action<CarromCustomPhyConfig.Coin, float> set) =>
        new(name, title, config => get(config.coins), (config, value) => set(config.coins, value));

    static Value OfAim(
        string name, string title, Func<CarromCustomPhyConfig.Aim, float> get, Action<CarromCustomPhyConfig.Aim, float> set) =>
        new(name, title, config => get(config.aim), (config, value) => set(config.aim, value));

    public PhysicsConfigSettingUI(BoardView board) : base("settingPanel")
    {
        this.board = board;
        Active = false;
        board.Aim.Locks.While(this);
        Add(new Dim());
        var popup = Add(new Popup("Popup", "Physics") { Place = Place.At(0, 0, 920, 0) });
        var grid = popup.Body.Add(new Grid("Values") { Columns = 2, GapX = 24, GapY = 16, CellHeight = 116, Place = Place.TopWide(0, 0) });
        // The spread runs the query once, here, and keeps the fields in table order. Kept as a
        // lazy query, it would add new cells to the grid at each pass.
        fields = [.. values.Select(value =>
        {
            var cell = grid.Add(new Node(value.Name));
            cell.Add(new Label("Title", value.Title) { Style = Letter.Caption, Color = Palette.Muted, Place = Place.TopWide(-18, 36) });
            var field = cell.Add(new InputField("Field"));
            field.Place = Place.BottomWide(38, 76);
            return field;
        })];
        popup.Body.Add(new ButtonRow(
            Button("God finger", OnClickgodFinger),
            Button("Powder", OnClickPowder),
            Button("Assistance", OnClickAsist))
        {
            Place = Place.TopWide(0, 96),
        });
        var reset = new QuietButton("btnReset", "Reset");
        var save = new PrimaryButton("btnSave", "Save");
        reset.Clicked.Add(this, Reset);
        save.Clicked.Add(this, Save);
        popup.Body.Add(new ButtonRow(reset, save));
        popup.Close!.Clicked.Add(this, HideSettingPanel);
    }

    /// <summary>
    /// Asked of the engine at each use and not stored, so the panel follows if the engine comes to
    /// hold another config object.
    /// </summary>
    CarromCustomPhyConfig physicsConfig => board.Engine.carromCustomPhyConfig;

    /// <summary>
    /// Refills the fields at each opening, so text that was typed but not saved before closing is
    /// lost.
    /// </summary>
    public void ShowSettingPanel()
    {
        Active = true;
        RefreshUI();
    }

    public void HideSettingPanel() => Active = false;

    public void OnClickBack() => HideSettingPanel();

    /// <summary>
    /// Writes with the invariant culture because Save parses with it: 0.5 keeps its point under any
    /// system language.
    /// </summary>
    public void RefreshUI()
    {
        foreach (var (field, value) in fields.Zip(values)) field.Text = value.Get(physicsConfig).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Takes what the fields say; what is no number counts as 0.</summary>
    public void Save()
    {
        // Writes all values, changed or not, before the engine applies them together. The fields
        // aren't refreshed, so a text that counted as 0 stays visible until the next RefreshUI.
        foreach (var (field, value) in fields.Zip(values)) value.Set(physicsConfig, NumberIn(field));
        board.Engine.ApplyCustomConfig();

        // "1.5" gives 1.5 and "1e3" gives 1000; "1,5" and an empty field fail to parse and give 0.
        // "NaN" and "1e50" do parse, the latter as infinity, and IsFinite turns them into 0.
        static float NumberIn(InputField field)
        {
            var isNumber = float.TryParse(field.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
            return isNumber && float.IsFinite(number) ? number : 0;
        }
    }

    /// <summary>
    /// Refreshes last, as the fields show only what the config held when RefreshUI ran.
    /// </summary>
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

    /// <summary>
    /// Refreshes after activating: Save writes every field, so stale ones would undo whatever the
    /// power had changed in the config. Unsaved typing is lost here too.
    /// </summary>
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
