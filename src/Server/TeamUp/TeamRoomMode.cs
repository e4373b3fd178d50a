namespace Strivane.Server;

/// <summary>
/// How the four of a team-up match come together; its number is the "roomMode" of the wire. A pair of friends meets strangers.
/// </summary>
enum TeamRoomMode { Anybody = 0, PairByCode = 1, FourByCode = 2, PairInvited = 3, FourInvited = 4 }
