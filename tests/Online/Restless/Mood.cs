namespace Strivane.Game.Tests;

/// <summary>What a <see cref="RestlessPlayer"/> is up to.</summary>
enum Mood
{
    /// <summary>Anything, at any moment.</summary>
    Restless,

    /// <summary>He stays at a board, so that matches also come to their end.</summary>
    Playing,

    /// <summary>He looks for the main screen.</summary>
    Leaving,
    Resting,
}
