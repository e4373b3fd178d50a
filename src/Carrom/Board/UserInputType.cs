namespace Strivane.Carrom;

/// <summary>The one kind of input to the striker that is in progress.</summary>
public enum UserInputType : byte
{
    None,
    StrikerPower,
    StrikerPostion,
    StrikerBlock,
}
