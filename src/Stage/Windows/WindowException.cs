namespace Strivane.Stage;

/// <summary>The computer has no screen for a window, or lets none open.</summary>
public sealed class WindowException(string message) : Exception(message);
