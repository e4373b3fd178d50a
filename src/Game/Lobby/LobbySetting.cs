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
