namespace Strivane.Game;

/// <summary>The codes of a <see cref="VoiceEngine"/>'s warnings and errors.</summary>
public enum VoiceTrouble { NoMicrophone = 1, CantEncode, Unreachable, Refused }
