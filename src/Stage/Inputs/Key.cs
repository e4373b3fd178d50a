namespace Strivane.Stage;

/// <summary>The keys that mean something beside the text they write.</summary>
public enum Key { Back, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, A, C, V, X }
