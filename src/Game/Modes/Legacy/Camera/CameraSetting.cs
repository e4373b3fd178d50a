using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The camera of the older scenes. It is only numbers: they move no picture.</summary>
public sealed class CameraSetting() : Node("CameraObj")
{
    /// <summary>Touches may steer the match.</summary>
    public bool giveInputs = true;

    /// <summary>Of the rig; the rotation in degrees about x, y and z.</summary>
    public Vector3 position, rotation;

    /// <summary>Of the camera above the board.</summary>
    public float height = 18.2f;
}
