namespace Strivane.Game;

/// <summary>What a player answered when asked for the microphone.</summary>
public enum MicrophonePermission
{
    NeverAsked,
    Granted,
    Refused,
}
