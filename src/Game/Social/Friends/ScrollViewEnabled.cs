namespace Strivane.Game;

/// <summary>The tabs of the friends' panel.</summary>
public enum ScrollViewEnabled { FbFriends, Requests, Game, Recent }
