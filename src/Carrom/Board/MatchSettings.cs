namespace Strivane.Carrom;

/// <summary>All that a match wants to know of the game around it.</summary>
public record MatchSettings
{
    public const string FreeStyle = "FREE-STYLE", BlackWhite = "BLACK-WHITE";

    public SceneState scene { get; init; } = SceneState.COMPUTER;

    /// <summary><see cref="FreeStyle"/> or <see cref="BlackWhite"/>.</summary>
    public string gameType { get; init; } = FreeStyle;

    /// <summary>"Head" gives the first seat white; any other text gives it black.</summary>
    public string toss { get; init; } = "Head";

    /// <summary>2 or 4.</summary>
    public int numberOfPlayers { get; init; } = 2;

    /// <summary>Order of the turns at a board for four.</summary>
    public bool isAntiClockWise { get; init; } = true;

    /// <summary>The match's own physics; its board plays with a copy.</summary>
    public CarromCustomPhyConfig physics { get; init; } = CarromCustomPhyConfig.Standard();

    /// <summary>The highest speed of each seat's striker, as the judge checks it; without them all have that of the physics.</summary>
    public IReadOnlyList<float>? strikerPowers { get; init; }

    /// <summary>A player who lets so many turns run out is out of the match.</summary>
    public int missedTurnsAllowed { get; init; } = 3;

    /// <summary>The pieces laid out for this match.</summary>
    public IReadOnlyList<GameResourcesData> coinFormationInfo { get; init; } = Formations.NinePuck;

    /// <summary>What wins in free style, where a server has named it.</summary>
    public int winPoints { get; init; }

    public bool isBlackWhite => gameType == BlackWhite;

    /// <summary>Pucks of each colour: 9 or 6.</summary>
    public int EachCoinCount => coinFormationInfo.Count(piece => piece.tag == CarromItemTag.W);

    /// <summary>What wins in free style, in tenths of a point.</summary>
    public int GetWinPoints()
    {
        if (winPoints > 0) return winPoints;
        return EachCoinCount == 6 ? 120 : 170;
    }

    /// <summary>The colour that the toss gives to a seat and its mate; white breaks.</summary>
    public CarromItemTag GetPlayerCoinTypeOnIndex(int playerIndex) =>
        (Seats.SideOf(playerIndex) == 0) == (toss == "Head") ? CarromItemTag.W : CarromItemTag.B;

    /// <summary>The side in whose tally a puck of a seat's shot counts: in black and white that of its colour.</summary>
    public int GetTallySide(int shooter, CarromItemTag type)
    {
        var isOwn = !isBlackWhite || type == CarromItemTag.Q || type == GetPlayerCoinTypeOnIndex(shooter);
        return Seats.SideOf(isOwn ? shooter : shooter + 1);
    }
}
