namespace Strivane.Game;

/// <summary>The pieces roll, on every device alike; the board shows that by itself, and the match notes what falls.</summary>
public class SubStateInLoop() : MatchState((byte)OnlineRunning.SubState.InLoop);
