using System.Numerics;
using Strivane.Carrom;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

static class OlderSteps
{
    /// <summary>Plays a shot on a copy of a scene's board, and gives the tags of what falls.</summary>
    public static string[] Try(this BaseController scene, Vector3 spot, float yaw, float force)
    {
        var board = new BareBoard(scene.mStoredPhysics.physicsContainer[0], scene._CoinGroup.Pucks.Select(static (puck, id) =>
            new GameResourcesData { type = puck._CoinType, id = id, x = puck.position.X, z = puck.position.Z, isActive = puck._IsCoinActive }));
        for (board.Shoot(spot, yaw, force); board.IsMoving;) board.World.Step();
        return [.. board.Pocketed.Select(static piece => piece.tag)];
    }

    /// <summary>Writes into a field of a tuning panel, in place of what it holds.</summary>
    public static void Fill(this TestStage stage, string field, string text)
    {
        stage.Click($"{field}/Field");
        stage.App.Input.Press(Key.A, control: true);
        stage.Press(Key.Backspace);
        stage.Type(text);
    }
}
