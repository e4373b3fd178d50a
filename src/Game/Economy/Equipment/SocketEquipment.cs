namespace Strivane.Game;

/// <summary>The calls of the equipment. The game has only its built-in items so far, and nothing to ask for.</summary>
public static class SocketEquipment
{
    public static void GetEquipment() { }
}
