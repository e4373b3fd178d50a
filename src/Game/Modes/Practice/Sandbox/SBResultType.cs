namespace Strivane.Game.Modes.Practice;

/// <summary>How a board of the sandbox has ended.</summary>
public enum SBResultType { COVER_NOT_AVIL, BOARD_CLEAR, FOUL, QUEEN_NOT_COVER, FOUL_QUEEN_POCKET, FOUL_QUEEN_COVER, NONE }
