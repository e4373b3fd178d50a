namespace Strivane.Stage;

/// <summary>Children from left to right.</summary>
public class Row(string name = "") : Stack(name, down: false);
