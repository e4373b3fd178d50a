namespace Strivane.Game;

/// <summary>Why a network, or its consent form, couldn't do what it was asked.</summary>
public sealed record AdError(int Code, string Message);
