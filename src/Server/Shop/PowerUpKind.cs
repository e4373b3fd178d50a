namespace Strivane.Server;

/// <summary>The "category" of a call, by the names that the catalogue and the profile have for it.</summary>
public enum PowerUpKind { god_finger, powder, assistance, laser_line }
