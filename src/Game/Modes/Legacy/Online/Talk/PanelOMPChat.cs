namespace Strivane.Game.Modes.Legacy;

/// <summary>The lines that are said during the match.</summary>
public sealed class PanelOMPChat(OnlineUICanvas canvas) : UIChat(canvas, isPostGame: false);
