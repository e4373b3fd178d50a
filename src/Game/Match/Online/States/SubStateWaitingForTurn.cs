namespace Strivane.Game;

/// <summary>No turn runs on this device. Only a newer record leads on, and the match begins its turn by itself.</summary>
public class SubStateWaitingForTurn() : MatchState((byte)OnlineRunning.SubState.WaitingForTurn);
