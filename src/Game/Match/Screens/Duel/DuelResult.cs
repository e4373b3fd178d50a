namespace Strivane.Game;

/// <summary>
/// The result of two who have played for coins. The pot is paid out before their eyes; then it makes room for what the match has
/// cost or given, and for the ways on.
/// </summary>
public abstract class DuelResult : PotResult
{
    readonly DuelView view;

    /// <param name="scene">The match.</param>
    /// <param name="own">Stands on the left.</param>
    /// <param name="other">Stands on the right.</param>
    protected DuelResult(MatchScene scene, ResultSeat own, ResultSeat other) : base(scene, DuelView.High, own.Action) =>
        view = new(this, own, other);

    /// <summary>Begins anew: the score, why the match ended, and the full pot with what it holds for me.</summary>
    protected void ShowResult(MatchResult result, MatchSettings settings, int ownSide, Func<int, string> nameOf, string coinsText)
    {
        ClearResult();
        view.ShowResult(result, settings, ownSide, ResultReason.Tell(result, settings, nameOf), coinsText);
    }

    protected IEnumerable<Wait> PayOut(params ResultSeat[] winners) => view.PayOut(winners);

    protected void SetGains(params Gain[] all) => view.SetGains(all);

    /// <summary>A chest appears between the two, and flies to who has won it.</summary>
    protected IEnumerable<Wait> FlyChest(int chestType, ResultSeat to) => FlyChest(chestType, to, DuelView.Amid(254, 190));

    /// <summary>Something that a match has given or cost.</summary>
    public readonly record struct Gain(string Name, Picture Picture, string Amount, string Caption);
}
