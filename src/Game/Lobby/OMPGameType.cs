/*
 * Names the kinds of online game; OnlineKinds tests team-up and VIP as ranges, so order matters.
 */
namespace Strivane.Game;

/// <summary>The kinds of online game.</summary>
public enum OMPGameType
{
    Global,
    PlayWithFBfriends,
    PlayWithPrivateCode,
    TeamUp,
    TeamUpFBfriends2P,
    TeamUpFBfriends4P,
    TeamUpPrivateCode2P,
    TeamUpPrivateCode4P,
    VipLobby,
    VipLobbyWithFbFriends,
    VipLobbyWithPrivateCode,
}
