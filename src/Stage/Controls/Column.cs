namespace Strivane.Stage;

/// <summary>Children from top to bottom.</summary>
public class Column(string name = "") : Stack(name, down: true);
