namespace Strivane.Game;

/// <summary>Sends this player's aim to the opponent in the older match.</summary>
public sealed class SocketUpdatePosition(MySocketManager mySocketManager)
{
    /// <param name="x">Along the baseline.</param>
    /// <param name="y">The striker's z.</param>
    /// <param name="angle">Its yaw.</param>
    /// <param name="gameID">The match.</param>
    /// <param name="argPower">The length of the aim.</param>
    public void EmitupdatePosition(float x, float y, float angle, string gameID, float argPower) =>
        mySocketManager.Emit(NetworkConstant.updatePosition, new object[] { gameID, x, y, angle, argPower });
}
