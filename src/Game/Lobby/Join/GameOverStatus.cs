namespace Strivane.Game;

/// <summary>The states of a table and of its players; they travel as their names.</summary>
public enum GameOverStatus { None, WAITING, PLAYING, EXIT, AUTOEXIT, WON, LOST, RUNNING, FINISHED, DESTROYED, DRAW, ROOMWAITING }
