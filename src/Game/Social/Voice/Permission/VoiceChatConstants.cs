namespace Strivane.Game;

/// <summary>What the board needs to know of the voices.</summary>
public static class VoiceChatConstants
{
    /// <summary>The match shows its screen about the microphone: reason enough for a striker that can't be taken.</summary>
    public static bool isMicrophonePopupEnable => App.Current.Find<InGameMicroPhone>() is { Visible: true };
}
