namespace Strivane.Game;

/// <summary>The screen of a match that asks for the microphone.</summary>
public interface IMicrophoneQuestion
{
    bool HasOkButton { set; }
}
