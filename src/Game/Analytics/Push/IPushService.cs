namespace Strivane.Game;

/// <summary>A service by which messages reach the player from outside the game.</summary>
public interface IPushService
{
    /// <summary>The address of this installation.</summary>
    Signal<string> TokenReceived { get; }

    /// <summary>The player has opened a message: its data.</summary>
    Signal<IReadOnlyDictionary<string, string>> MessageReceived { get; }

    void RegisterForToken();
}
