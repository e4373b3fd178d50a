namespace Strivane.Game;

/// <summary>Where the pickers hand what the player has chosen: to a server, or straight to the seats on this device.</summary>
public interface ITalk
{
    /// <param name="line">One of the preset lines.</param>
    /// <param name="isGameOver">It is said on the result screen.</param>
    void Say(string line, bool isGameOver);

    /// <summary>Shows an emoji to the table, and pays for it.</summary>
    void Send(EquipmentItemData emoji);
}
