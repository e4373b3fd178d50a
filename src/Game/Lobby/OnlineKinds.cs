using static Strivane.Game.OMPGameType;

namespace Strivane.Game;

/// <summary>
/// Every kind of online game is a mode (one against one, teams, VIP) in some company (anybody, a challenged friend, a room code).
/// </summary>
public static class OnlineKinds
{
    extension(OMPGameType kind)
    {
        public bool IsOneVsOne => kind is Global or PlayWithFBfriends or PlayWithPrivateCode;
        public bool IsTeamUp => kind is >= TeamUp and <= TeamUpPrivateCode4P;
        public bool IsVip => kind is >= OMPGameType.VipLobby and <= VipLobbyWithPrivateCode;

        public bool IsPublic => kind is Global or TeamUp or OMPGameType.VipLobby;
        public bool IsChallenge => kind is PlayWithFBfriends or TeamUpFBfriends2P or TeamUpFBfriends4P or VipLobbyWithFbFriends;
        public bool IsByCode => kind is PlayWithPrivateCode or TeamUpPrivateCode2P or TeamUpPrivateCode4P or VipLobbyWithPrivateCode;

        /// <summary>Two friends are a team against strangers.</summary>
        public bool IsPair => kind is TeamUpFBfriends2P or TeamUpPrivateCode2P;

        /// <summary>The same company in another mode. Friends' teams are rooms of four.</summary>
        public OMPGameType ForTwo => Among(kind, Global, PlayWithFBfriends, PlayWithPrivateCode);
        public OMPGameType ForTeams => kind.IsTeamUp ? kind : Among(kind, TeamUp, TeamUpFBfriends4P, TeamUpPrivateCode4P);
        public OMPGameType ForVip => Among(kind, OMPGameType.VipLobby, VipLobbyWithFbFriends, VipLobbyWithPrivateCode);
    }

    static OMPGameType Among(OMPGameType kind, OMPGameType anybody, OMPGameType challenge, OMPGameType byCode)
    {
        if (kind.IsPublic) return anybody;
        if (kind.IsChallenge) return challenge;
        return kind.IsByCode ? byCode : kind;
    }
}
