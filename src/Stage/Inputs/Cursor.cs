namespace Strivane.Stage;

/// <summary>What the mouse pointer looks like over a node. Whatever isn't an arrow answers a click.</summary>
public enum Cursor { Arrow, Hand, Text, Sideways }
