namespace Strivane.Game;

/// <summary>Which machines are too weak for adverts: none that the game runs on.</summary>
public static class IosDeviceConfiguration
{
    public static bool IsLowerEnd(LowerEndTagPlacment placement) => false;
}

/// <summary>Who asks whether the machine is a weak one.</summary>
public enum LowerEndTagPlacment { NONE, LANGUAGE_SELECTION }
