namespace Strivane.Game;

// Pucks and striker of the next match.
public partial class GameManager
{
    /// <summary>The board of the running match; its mode sets it.</summary>
    public Engine? engine;

    public StrikerPhysicsScriptable strikerPhysics = new();
    public float AimLengthFactor = 0.9f;
    public bool IsTrajectoryEnabled;

    /// <summary>The player's puck in an offline match.</summary>
    public void CumputerPuckSelectionIDSetup() => comUserPuckID = Valid(EquipmentItemType.PUCK, dataManager.PlayerProfileData.puck);

    /// <summary>The player's puck and another one for the computer.</summary>
    public void ComputerAIPuckSelection()
    {
        CumputerPuckSelectionIDSetup();
        var others = isFetchedEquipment
            ? Others(dataManager.equipmentDataRoot.d.pucks.Count, id => dataManager.equipmentDataRoot.d.pucks[id].active == 1)
            : Others(dataManager.GetSpriteCount(EquipmentItemType.PUCK) - 1, static _ => true);
        if (others.Length == 0)
        {
            comAIPuckID = comUserPuckID == 1 ? 0 : 1;
            return;
        }
        // The last puck of a fetched catalogue is never drawn, unless it's the only one.
        var candidates = isFetchedEquipment ? Math.Max(1, others.Length - 1) : others.Length;
        comAIPuckID = others[App.Random.Next(candidates)];

        int[] Others(int end, Func<int, bool> suits)
        {
            var ids = Enumerable.Range(1, Math.Max(0, end - 1));
            return [.. ids.Where(id => id != comUserPuckID && suits(id))];
        }
    }

    /// <summary>Both players' pucks and frames. Equal pucks can't be told apart: then the opponent gets another one.</summary>
    public void OMPPuckSelectionIDSetup(IReadOnlyList<Player> players)
    {
        (ompUserPuckID, ompOpponentPuckID) = Ids(players, static player => player.puck, EquipmentItemType.PUCK, opponents: 1);
        if (ompUserPuckID == ompOpponentPuckID) ompOpponentPuckID = ompUserPuckID == 1 ? 0 : 1;
        OMPFrameSelectionIDSetup(players);
    }

    public void OMPFrameSelectionIDSetup(IReadOnlyList<Player> players) =>
        (ompPlayerFrameID, ompOponentFrameID) = Ids(players, static player => player.frame, EquipmentItemType.FRAME);

    public void OMPStrikerSelectionIDSetup(IReadOnlyList<Player> players) =>
        (ompUserStrikerID, ompOpponentStrikerID) = Ids(players, static player => player.striker, EquipmentItemType.STRIKER);

    (int own, int opponent) Ids(IReadOnlyList<Player> players, Func<Player, int> choice, EquipmentItemType kind, int opponents = 0)
    {
        var own = 0;
        var opponent = opponents;
        foreach (var player in players)
        {
            if (player.userId == GameProperties.StrOnlinePlayerId) own = choice(player);
            else opponent = choice(player);
        }
        return (Valid(kind, own), Valid(kind, opponent, opponents));
    }

    public void LocalStrikerSelectionIDSetup()
    {
        if (localUserStrikerID >= 0 && localUserStrikerID < dataManager.GetSpriteCount(EquipmentItemType.STRIKER))
            SetSelectedStrikerPhysics();
    }

    /// <summary>Power and aim of the player's own striker.</summary>
    public void SetSelectedStrikerPhysics() => Guarded(() =>
    {
        strikerPhysics.SetData();
        Apply(dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, localUserStrikerID)?.PreviousUpgrade());
    });

    /// <summary>
    /// Power and aim of a striker at a level; level 0 stands for the one that it has.
    /// If a known striker has no such level, nothing changes.
    /// </summary>
    public void SetSelectedStrikerPhysics(int striker, int level) => Guarded(() =>
    {
        strikerPhysics.SetData();
        var item = dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, striker);
        var upgrade = level == 0 ? item?.PreviousUpgrade() : item?.GetUpgrade(level);
        if (item != null && upgrade == null) return;
        var power = Apply(upgrade);
        var unit = strikerPhysics.UnitPower;
        App.Log.Info(FormattableString.Invariant(
            $"Current power {power} Unit power {unit} currentUpgrade {upgrade?.trajectory}  AimLengthFactor  {AimLengthFactor}"));
    });

    /// <summary>Counts an upgrade in whole tens; without one, one unit above the minimum.</summary>
    float Apply(EquipmentUpgrade? upgrade)
    {
        var power = strikerPhysics.MinPower + strikerPhysics.UnitPower * (upgrade == null ? 1 : upgrade.power / 10);
        AimLengthFactor = strikerPhysics.MinAim + strikerPhysics.UnitAim * (upgrade == null ? 1 : upgrade.aim / 10);
        IsTrajectoryEnabled = false;
        if (engine != null)
        {
            engine.carromCustomPhyConfig.striker.mPower = power;
            engine.ApplyCustomConfig();
        }
        return power;
    }

    // A broken catalogue must not end a match.
    void Guarded(Action set)
    {
        try
        {
            set();
        }
        catch (Exception fault)
        {
            App.Log.Error(fault.ToString());
        }
    }

    int Valid(EquipmentItemType kind, int id, int orElse = 0) => id >= 0 && id < dataManager.GetSpriteCount(kind) ? id : orElse;
}
