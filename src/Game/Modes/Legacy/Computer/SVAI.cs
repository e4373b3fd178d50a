namespace Strivane.Game.Modes.Legacy;

/// <summary>The computer opponent of the older match. Without its searches it finds no shot, and its turn passes.</summary>
public sealed class SVAI() : Node("SVAI")
{
    public readonly IReadOnlyList<string> mAiLevels = AI.mAiLevels;
    public int difficultyLevel = 1;

    public static SVAI? instance => App.Current.Find<SVAI>();

    public StrikerShotData? GetShot() => null;
    public void UserGameWin() { }
    public void UserGameLost() { }
}

/// <summary>A shot as the older computer plans it.</summary>
public sealed class StrikerShotData
{
    public float posX, angle, force, maxForce;
}
