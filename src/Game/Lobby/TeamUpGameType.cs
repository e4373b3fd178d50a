namespace Strivane.Game;

/// <summary>How a room came to be: public, by code or by a challenge, for two or four friends.</summary>
public enum TeamUpGameType { None, PB, PR2, PR4, CH2, CH4 }
