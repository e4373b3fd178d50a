namespace Strivane.Stage;

/// <summary>The keys that mean something beside the text they write; the letters only with Control.</summary>
public enum Key { Back, Enter, Space, Backspace, Delete, Insert, Left, Right, Up, Down, Home, End, PageUp, PageDown, Tab, A, C, V, X, Y, Z }
