namespace Strivane.Carrom.Legacy;

/// <summary>How the values of two touching materials become one.</summary>
public enum CombineMode
{
    Average,
    Multiply,
    Minimum,
    Maximum,
}
