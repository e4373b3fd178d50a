namespace Strivane.Game.Modes.Legacy;

/// <summary>The table of an older result on one device, and what a match against the computer adds to the profile.</summary>
public sealed class LocalStats(GameController controller) : ResultTable
{
    protected override MatchResult Result => controller.Result!;
    protected override MatchSettings Settings => controller.Settings;
    protected override bool IsComputer => controller.IsComputer;

    /// <summary>Once for the match. Answers the heading above the table.</summary>
    public string SetLocalData()
    {
        controller.Canvas.DeActivatebackButton();
        SetWinLoseCount();
        return Fill();
    }

    public void SetWinLoseCount()
    {
        if (IsComputer) ComputerRecord.Add(Result.Winner, isFreeStyle: !Settings.isBlackWhite, controller.ComputerLevel!);
    }

    protected override string NameOf(int seat) => GameController.LocalName(seat);

    protected override string PictureOf(CarromItemTag kind) =>
        controller.PuckPicture(kind, isPlayer: kind == Settings.GetPlayerCoinTypeOnIndex(0));
}
