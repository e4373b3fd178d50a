/*
 * Builds a popup about one player: a head with picture, name, coins, flag and level, then a row of
 * figures, the equipment and the action buttons. The constructor only lays out parts without a
 * player's data; Show, SetXpLevelData, SetStrikerData, SetPuckData and SetResults each fill a part
 * of their own. None of them resets what another has set, so a card that is reused for someone
 * else needs them all again. Actions are added once and then shown or hidden.
 */
namespace Strivane.Game;

/// <summary>
/// A player at the table, closely: who it is, the results so far, striker and pucks, and what can be done about that player.
/// </summary>
public sealed class PlayerCard : Popup
{
    /// <summary>
    /// Inner is the width that the parts share; Left and Right are the margins of the text column
    /// beside the picture.
    /// </summary>
    const float Inner = 824, Left = 280, Right = 32;

    readonly Avatar imgProfilePic;
    readonly Label txtPlayerName, txtCountryFlag, txtCoinsCount, xpLeveltxt, xpPoints;
    readonly Image imgCountryFlag;
    readonly ProgressBar prograsBarImage;
    readonly Well results;
    readonly EquippedItem striker, puck;
    readonly Grid actions;

    public PlayerCard() : base("PlayerCard", "_Player")
    {
        // The text column is 824 − 280 − 32 = 512 wide, from 280 to 792.
        const float wide = Inner - Left - Right;
        Body.Gap = 24;
        var head = Body.Add(new Surface("Head", Palette.Festive)
        {
            Radius = 40,
            EdgeLight = Palette.BrassEdge,
            Place = Place.TopWide(0, 288),
        });
        head.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.Left(144, 0, 286, 286) });
        head.Add(imgProfilePic = new Avatar("imgProfilePic") { Place = Place.Left(144, 0, 228, 228) });
        var nameStyle = Letter.ItemTitle with { Smallest = 0.6f };
        txtPlayerName = Write(head, "txtPlayerName", nameStyle, Palette.Ivory, Place.Box(Left, 26, wide, 68));
        head.Add(new Image("Coin") { Picture = "coin", Place = Place.Box(Left, 104, 40, 40) });
        txtCoinsCount = Write(head, "txtCoinsCount", Letter.Toast, Palette.Coins, Place.Box(Left + 50, 100, 166, 48));
        head.Add(imgCountryFlag = new Image("imgCountryFlag") { Radius = 5, Place = Place.Box(Left + 222, 108, 44, 33) });
        var twoLines = Letter.Caption.Wrapped with { LineHeight = 1.1f };
        // Starts at 558 and is 250 wide, so it ends at 808: past the column, but within the head's
        // 824.
        txtCountryFlag = Write(head, "txtCountryFlag", twoLines, Palette.OnFestive, Place.Box(Left + 278, 94, wide - 262, 60));
        xpLeveltxt = Write(head, "xpLeveltxt", Letter.CardTitle, Palette.Ivory, Place.Box(Left, 176, wide / 2, 44));
        xpPoints = Write(head, "xpPoints", Letter.Caption.Right, Palette.OnFestive, Place.Box(Left + wide / 2, 176, wide / 2, 44));
        head.Add(prograsBarImage = new ProgressBar { Place = Place.Box(Left, 226, wide, 28) });
        Body.Add(results = new Well("Results", 0.62f) { Place = Place.TopWide(0, 184) });
        var equipment = Body.Add(new Node("Equipment") { Place = Place.TopWide(0, 276) });
        equipment.Add(striker = new EquippedItem("Striker", EquipmentItemType.STRIKER, isOwn: false) { Place = Place.Box(0, 0, 584, 276) });
        // 584 for the striker, a gap of 20 and 220 for the puck make up the full 824.
        equipment.Add(puck = new EquippedItem("Puck", EquipmentItemType.PUCK, isOwn: false) { Place = Place.Box(604, 0, 220, 276) });
        Body.Add(actions = new Grid("Actions")
        {
            Columns = 2,
            FillsLastRow = true,
            GapX = 20,
            GapY = 20,
            CellHeight = 104,
            Active = false,
        });
        actions.Place = Place.TopWide(0, 0);
    }

    /// <summary>Adds a button below all else; <see cref="StandActions"/> follows whenever one has been shown or hidden.</summary>
    public PushButton AddAction(string name, Sign sign, string text, Action click)
    {
        // Starts hidden; the caller keeps the returned button and sets its Active when the action
        // applies.
        var button = actions.Add(new QuietButton(name, text) { Sign = sign, TextSize = 36, Active = false });
        button.Clicked.Add(this, click);
        return button;
    }

    /// <summary>
    /// Reads the buttons' flags at the moment of the call, so it has to come after they are set: a
    /// shown button would otherwise stay inside a hidden grid. With no buttons the grid is hidden
    /// too.
    /// </summary>
    public void StandActions() => actions.Active = actions.Children.Any(static action => action.Active);

    public void Show(Contender who, int coins, int country)
    {
        var hub = GameManager.Instance;
        // This and the loader below get the same avatar, so the player's own picture has to come
        // second.
        hub.dataManager.SetPlayerImg(0, imgProfilePic);
        ProfilePictureLoader.SetupProfilePicture(who.Picture, imgProfilePic, 256, who.Login);
        imgProfilePic.Frame = hub.dataManager.GetSpriteFrame(who.Frame);
        txtPlayerName.Text = GameUtility.FilterName(who.Name);
        txtCoinsCount.Text = Constant.ViewFormatPrize(coins);
        xpLeveltxt.Text = Phrase.Of("_Level {0}", who.Level);
        hub.LoadFlagDetails(country, imgCountryFlag, txtCountryFlag);
    }

    public void SetXpLevelData(int xp, int xpReq)
    {
        xpPoints.Text = $"{xp}/{xpReq}";
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. A
        // requirement of 0 leaves the bar empty instead of dividing by it.
        prograsBarImage.Share = xpReq > 0 ? xp / (float)xpReq : 0;
    }

    public void SetStrikerData(int id, StrikerData strikerData) => striker.Show(id, strikerData);
    public void SetStrikerData(int ownId) => striker.Show(ownId);
    public void SetPuckData(int id) => puck.Show(id);

    /// <summary>A column for each figure, in the mode's own words.</summary>
    public void SetResults(params Result[] figures)
    {
        // Old columns go first, so a second call replaces the figures instead of piling them up.
        // Four figures get 206 each, at 0, 206, 412 and 618; none at all leaves the well empty.
        results.DestroyChildren();
        var width = Inner / figures.Length;
        var countStyle = Letter.AccountName.Centered with { Smallest = 0.6f };
        foreach (var (i, figure) in figures.Index())
        {
            var column = results.Add(new Node(figure.Name) { Place = Place.Box(i * width, 0, width, 184) });
            // Offsets count downwards as negatives: the caption at −42 is above the count at −92,
            // the note at −142 below it.
            var count = Write(column, "Count", countStyle, Palette.Ivory, Place.TopWide(-92, 54, 10));
            var caption = Write(column, "Caption", Letter.Caption.Centered, Palette.Muted, Place.TopWide(-42, 40, 10));
            var note = Write(column, "Note", Letter.Tapped.Centered, Palette.Mint, Place.TopWide(-142, 40, 10));
            count.Text = figure.Count;
            caption.Text = Phrase.Say(figure.Caption);
            note.Text = Phrase.Say(figure.Note);
            // Drawn at a column's left edge from the second one on, so lines stand only between
            // columns.
            if (i > 0) column.Add(new Box("Line") { Fill = Palette.WellLine.Fade(0.45f), Place = Place.Left(0, 0, 2, 112) });
        }
    }

    /// <summary>
    /// Verbatim labels show their text untranslated, so callers pass keys through Phrase first;
    /// names and numbers go in as they are.
    /// </summary>
    static Label Write(Node parent, string name, TextStyle style, SkiaSharp.SKColor color, Place place) =>
        parent.Add(new Label(name) { Verbatim = true, Style = style, Color = color, Place = place });

    /// <summary>A figure under its caption, with a note below.</summary>
    public readonly record struct Result(string Name, string Caption, string Count, string Note);
}
