namespace Strivane.Server;

/// <summary>Where a line of chat was sent from; its number is the "src" of the wire.</summary>
enum ChatSource { InGame = 0, ResultScreen = 1, Typed = 2 }
