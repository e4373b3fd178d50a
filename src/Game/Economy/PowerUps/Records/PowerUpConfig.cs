namespace Strivane.Game;

/// <summary>What the two power-ups that change the physics set it to.</summary>
public sealed class PowerUpConfig
{
    public PowerUpConfigData data = new();
}

/// <summary>Of each only some values are taken: <see cref="BoardPower"/> says which. One that is missing changes nothing.</summary>
public sealed class PowerUpConfigData
{
    public CarromCustomPhyConfig? powder, godFinger;
}
