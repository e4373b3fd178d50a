namespace Strivane.Game;

/// <summary>The hub: outlives every scene, and holds what the screens and match modes share.</summary>
public sealed partial class GameManager
{
}
