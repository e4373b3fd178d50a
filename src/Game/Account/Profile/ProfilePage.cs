namespace Strivane.Game;

/// <summary>What a profile shows, whoever it is: the card, a row below it, what was won and lost, and the equipment in use.</summary>
public sealed class ProfilePage : Spread
{
    // All results of a wide page end where the equipment does.
    const float ResultHeight = 220, WideResultHeight = 264;

    public readonly Header header;
    public readonly ProfileCard card;
    public readonly ModeResults oneVsOne, teamUp, vsComputer;
    public readonly EquippedItem striker, puck;

    /// <param name="isOwn">It can be changed from here.</param>
    /// <param name="row">Stands below the card, where its place says.</param>
    public ProfilePage(bool isOwn, Node row)
    {
        Widest = 2054;
        header = Put(new Header("_Profile"));
        card = Put(new ProfileCard(isOwn) { Place = Place.Box(40, 168, 1000, 380) }, Group(right: false, 257, 380), grows: true, share: 0);
        Put(row, Group(right: false, -18, row.Height), grows: true, share: 0);

        var results = Put(new Node("Results") { Place = Place.Box(40, 730, 1000, 762) }, Group(right: true, 66, 762), grows: true);
        results.Add(new GroupTitle("_Won and lost", 34, left: 4));
        var modes = results.Add(new Grid("Modes") { Columns = 1, GapY = 20, Place = Place.Box(0, 62, 1000, 0) });
        var noRate = isOwn ? "0%" : "0.00%";
        modes.Add(oneVsOne = new ModeResults("OneVsOne", "_1 vs 1", "puck-white", "puck-black") { NoRate = noRate });
        modes.Add(teamUp = new ModeResults("TeamUp", "_2 vs 2", "mode-2v2") { NoRate = noRate });
        modes.Add(vsComputer = new ModeResults("VsComputer", "_Vs computer", "mode-computer") { ShowsRate = false });
        Turned.Add(this, () => modes.CellHeight = Fills ? WideResultHeight : ResultHeight);

        var inUse = Put(new Node("InUse") { Place = Place.Box(40, 1526, 1000, 334) }, Group(right: false, -280, 334), grows: true);
        inUse.Add(new GroupTitle("_In use", 34, left: 4));
        inUse.Add(striker = new EquippedItem("Striker", EquipmentItemType.STRIKER, isOwn) { Place = Place.Box(0, 62, 660, 272) });
        inUse.Add(puck = new EquippedItem("Puck", EquipmentItemType.PUCK, isOwn) { Place = Place.Box(680, 62, 320, 272) });
        Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) });
    }
}
