namespace Strivane.Game.Modes.Legacy;

/// <summary>What the nets tell a controller that plays a trick shot.</summary>
public interface ITrickShotLevel
{
    bool _IsGameOver { get; }
    bool _IsStrikerCollNet { set; }
    bool _IsCoinPocketed { set; }

    /// <summary>1: the queen fell in this shot.</summary>
    int _IsQueenPocketed { set; }

    /// <summary>The black and white pucks of this shot.</summary>
    List<LegacyCoin> _ListCoinsPotted { get; }

    /// <summary>Every pocketed puck becomes its child.</summary>
    Node _PottedCoinsParent { get; }

    GamePlayinfo _GamePlayinfo { get; }

    void UpdateData();
}
