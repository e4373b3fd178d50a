using System.Numerics;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>A part of the team-up HUD that has one place in free style and another in black and white.</summary>
public sealed class ModeBasedAlignmentUI(string name, TeamupHudHandler hud, Vector2 posBlackAndWhite, Vector2 posFreestyle) : Node(name)
{
    protected override void OnShow()
    {
        hud.OnFreestyleModeUI.AddWhileShown(this, OnFreestyle);
        hud.OnBlackAndWhiteModeUI.AddWhileShown(this, OnBlackAndWhite);
    }

    void OnFreestyle()
    {
        X = posFreestyle.X;
        Y = posFreestyle.Y;
    }

    void OnBlackAndWhite()
    {
        X = posBlackAndWhite.X;
        Y = posBlackAndWhite.Y;
    }
}
