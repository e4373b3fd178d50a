namespace Strivane.Game.Modes.Offline;

/// <summary>The preset lines of the first match, and of its result.</summary>
public sealed class FTUEChatOptions(ITalk talk, bool isGameOver) : ChatPicker(talk, isGameOver);
