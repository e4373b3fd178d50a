namespace Strivane.Game.Modes.Online;

/// <summary>The preset lines of one against one.</summary>
public sealed class ChatOptionsUI(Game game, bool isGameOver) : ChatPicker(game.Talk, isGameOver);
