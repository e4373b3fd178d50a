namespace Strivane.Game;

/// <summary>The lobbies of each mode, and which of them are open by reach and game type.</summary>
public sealed class LobbySetting
{
    public List<OnlineLobbyItem> teamup = [];
    public List<OnlineLobbyItem> online = [];
    public List<OnlineLobbyItem> vip = [];
    public List<string> teamup_global_blackandwhite = [];
    public List<string> teamup_global_freestyle = [];
    public List<string> teamup_pwf_blackandwhite = [];
    public List<string> teamup_pwf_freestyle = [];
    public List<string> online_global_blackandwhite = [];
    public List<string> online_global_freestyle = [];
    public List<string> online_pwf_blackandwhite = [];
    public List<string> online_pwf_freestyle = [];
    public List<string> vip_pwf_blackandwhite = [];
    public List<string> vip_global_blackandwhite = [];

    /// <summary>All lobbies of a kind's mode.</summary>
    public List<OnlineLobbyItem> Of(OMPGameType kind) => kind switch
    {
        { IsVip: true } => vip,
        { IsTeamUp: true } => teamup,
        { IsOneVsOne: true } => online,
        _ => [],
    };

    /// <summary>The ids of those that are open to it.</summary>
    public List<string> OpenTo(OMPGameType kind, string gameType)
    {
        var (blackAndWhite, freeStyle) = kind switch
        {
            OMPGameType.Global => (online_global_blackandwhite, online_global_freestyle),
            OMPGameType.TeamUp => (teamup_global_blackandwhite, teamup_global_freestyle),
            OMPGameType.VipLobby => (vip_global_blackandwhite, vip_global_blackandwhite),
            _ when kind.IsOneVsOne => (online_pwf_blackandwhite, online_pwf_freestyle),
            _ when kind.IsTeamUp => (teamup_pwf_blackandwhite, teamup_pwf_freestyle),
            _ when kind.IsVip => (vip_pwf_blackandwhite, vip_pwf_blackandwhite),
            _ => ([], []),
        };
        return gameType == GameType.blackAndWhite ? blackAndWhite : freeStyle;
    }

    /// <summary>Among those that are open, the position of the dearest one that so many coins pay for.</summary>
    public int HighestFor(int coins, OMPGameType kind, string gameType)
    {
        var open = OpenTo(kind, gameType);
        return Math.Max(0, Of(kind).Count(lobby => open.Contains(lobby.id) && lobby.price <= coins) - 1);
    }

    /// <summary>The one that is shown first: the last but one that so many coins pay for; among friends, the first.</summary>
    public int FirstFor(int coins, OMPGameType kind, string gameType) =>
        kind.IsPublic ? Math.Max(0, HighestFor(coins, kind, gameType) - 1) : 0;
}

/// <summary>One lobby: its entry price, and what the house keeps of the two entries.</summary>
public sealed class OnlineLobbyItem
{
    public string id = "";
    public string name = "";
    public int price;
    public int deduction;
    public int coins;
    public int striker;

    /// <summary>What each winner gets.</summary>
    public int Prize(bool isTeamUp = false) => isTeamUp ? (price - deduction) * 2 : 2 * price - deduction;
}

/// <summary>Opening hours and voice settings of the VIP lounge.</summary>
public sealed class VipLobby
{
    public int permissionRequired;
    public int showInFriendMode;
    public int vcChannel;
    public string startTime = "";
    public string endTime = "";
    public string vipVersionMsg = "";
}
