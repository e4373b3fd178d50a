namespace Strivane.Carrom;

/// <summary>Whose turn it is, and the striker's moves before the shot.</summary>
public sealed class TurnHandler(Engine engine)
{
    /// <summary>Hears every spot that the striker is put on.</summary>
    public Action<float, float>? onStrikerPosUpdate;

    /// <summary>The seat that has the turn.</summary>
    public int currentTurn { get; internal set; }

    /// <summary>The seat whose striker the local player may move; -1 names none.</summary>
    public int allowStrikerInteractionForTurnNo { get; set; } = -1;

    public Striker currentStriker => field ??= (Striker)engine.entityManager.GetEntityByTag(CarromItemTag.Striker)!;

    public void SetStrikerPos(float x, float y)
    {
        if (engine.Refuses(x, y, "position")) return;
        currentStriker.setXY(x, y);
        onStrikerPosUpdate?.Invoke(x, y);
    }
}
