/*
 * Shows one kind of power-up as a head line above its packs, with two arrows that scroll them. The
 * constructor builds a cell for each pack of the catalogue; OnShow then picks which aimer packs
 * suit the player's cash and picks again whenever the power-up values change. OnArrange fits the
 * head to the width, and both paths end in ShowArrows, because either can change whether there is
 * anything to scroll.
 */
namespace Strivane.Game;

/// <summary>The packs of one power-up: in a row that scrolls sideways, or all in sight if no other kind is sold.</summary>
public sealed class PowerUpParent : Node
{
    public const float Tall = 436;

    /// <summary>With its packs two by two.</summary>
    public const float TwoRows = Tall + 360;

    /// <summary>
    /// Leaves 360 of Tall for one row of packs, which is why TwoRows adds another 360.
    /// </summary>
    const float HeadHeight = 76;

    /// <summary>Of the aimers, the first so many packs are for players with little cash.</summary>
    const int ForLittleCash = 3;

    public readonly PowerUpType powerUpType;

    readonly DataOfGetPowerupsJson dataOfGetPowerupsJson;
    readonly Row head;
    readonly Label title, line;
    readonly ScrollView rectContent;
    readonly PowerUpCell[] cells;
    readonly ScrollButton btnLeftArrow, btnRightArrow;

    public PowerUpParent(PowerUpType type, DataOfGetPowerupsJson catalogue, PowerUpBook.Page about, SceneState scene, bool isAlone)
        : base($"Packs_{type}")
    {
        powerUpType = type;
        dataOfGetPowerupsJson = catalogue;
        // The "or" belongs to the pattern, so this asks for the aimer in either of the two scenes.
        // The local hides the field of the same name, hence "this.line" below.
        var line = type == PowerUpType.LASER_LINE && scene is SceneState.OMP or SceneState.MAINMENU ? about.where : about.line;
        Place = Place.TopWide(0, Tall);
        head = Add(new Row("Head") { Gap = 20, Place = Place.Box(44, 22, 0, 48) });
        head.Add(title = new Label("TxtHeader", PowerUpKind.Of(type).Name)
        {
            Style = Letter.Title,
            Color = Palette.Ivory,
            SnugTo = 260,
            Place = Place.At(0, 0, 0, 48),
        });
        head.Add(this.line = new Label("TxtLine", line) { Style = Letter.Caption, Color = Palette.Muted, Place = Place.At(0, 0, 0, 48) });
        Stack packs = isAlone
            ? new Column("Content") { Gap = 20, Padding = 10, Least = PowerUpCell.Wide, Widest = PowerUpCell.Wide }
            : new Row("Content") { Gap = 20, Padding = 40 };
        Add(rectContent = new ScrollView("Packs", sideways: !isAlone, packs) { Fades = true, Place = Place.Fill(0, HeadHeight, 0, 0) });
        // Kept in the catalogue's order, since ShowLaserPackBasedOnCash chooses by position.
        cells = [.. catalogue.SoldOf(type).Select(pack => packs.Add(new PowerUpCell(type, pack)))];
        Add(btnLeftArrow = new ScrollButton("BtnLeftArrow", rectContent, ScrollButtonDirection.LEFT)
        {
            stepSize = 1.3f,
            Place = Place.TopRight(-152, -44, 56, 56),
        });
        Add(btnRightArrow = new ScrollButton("BtnRightArrow", rectContent, ScrollButtonDirection.RIGHT)
        {
            stepSize = 1.3f,
            Place = Place.TopRight(-68, -44, 56, 56),
        });
    }

    /// <summary>
    /// Below the catalogue's limit the aimer packs at 0, 1 and 2 show; at the limit or above, those
    /// from 3 on. The other kinds keep all their packs.
    /// </summary>
    public void ShowLaserPackBasedOnCash()
    {
        var isShort = GameManager.Instance.dataManager.GetCash() < dataOfGetPowerupsJson.laserLineCashCondition;
        if (powerUpType == PowerUpType.LASER_LINE)
            foreach (var (at, cell) in cells.Index())
                cell.Active = (at < ForLittleCash) == isShort;
        ShowArrows();
    }

    protected override void OnArrange()
    {
        const float arrows = 188;
        // Puts the head above the left edge of the leftmost pack. Min throws without cells, so a
        // section needs at least one pack; PowerUpWindow skips kinds that have none.
        if (!rectContent.IsSideways) head.Put(cells.Min(static cell => cell.X) - PowerUpCell.Wide / 2, 22);
        // What the arrows, the left margin of 44, the title and the gap of 20 leave: a width of
        // 1000 and a title of 200 give 548. A width of 1100 would give 648, cut to 580.
        line.SnugTo = Math.Clamp(Width - arrows - 44 - title.Width - 20, 0, 580);
        ShowArrows();
    }

    void ShowArrows() => btnLeftArrow.Active = btnRightArrow.Active = rectContent.Furthest > 0;

    protected override void OnShow()
    {
        ShowLaserPackBasedOnCash();
        rectContent.Offset = 0;
        PowerUpManager.instance.OnPowerupsValueChanged.AddWhileShown(this, ShowLaserPackBasedOnCash);
    }
}
