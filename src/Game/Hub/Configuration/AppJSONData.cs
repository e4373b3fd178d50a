namespace Strivane.Game;

/// <summary>The remote configuration: one document that tunes almost every feature.</summary>
public sealed class AppJSONData
{
    public StrikerPhysicsConfig striker_settings = new();
    public Configuration.Settings settings = new();
    public AdsSetting ads_setting = new();
    public PresetChat preset_chat = new();
    public List<TrickShotRewardJson> ts_rewards = [];
    public long server_timestamp;
    public string conf_ver = "";
    public string lang_ver = "";
    public DifficultySetting ai_settings = new();
    public LobbySetting lobby_setting = new();
    public PingPong pingPong = new();
    public VipLobby viplobby = new();
    public Tips tips = new();
    public CReferEarnBackendData refer_earn = new();
    public Offer offer = new();
    public FreeRewardConfig free_reward = new();
    public InboxConfig inboxConfig = new();
    public ABConfig abConfig = new();
    public StrikerIAPOffer strikerIAPOffer = new();
    public UpdateSetting updateSetting = new();
    public ChallengeLevelStar leveltimer = new();
    public LevelList leveldetail = new();
}

/// <summary>The preset chat lines.</summary>
public sealed class PresetChat
{
    public List<string> inGameValues = [];
    public List<string> postGameValues = [];
}

/// <summary>The connectivity probe.</summary>
public sealed class PingPong
{
    public string url = "";
    public float delay;
    public int timeOut;
    public int isOn;
}

/// <summary>The loading tips, also those of the VIP lounge.</summary>
public sealed class Tips
{
    public int isShow;
    public int isShowVip;
    public List<string> tip = [];
    public List<string> tipVip = [];
    public float scrollSpeed;
}

/// <summary>What inviting a friend brings, and the ways to do it.</summary>
public sealed class CReferEarnBackendData
{
    public int is_On_Off;
    public int reward_amount;
    public string menu_btn_msg = "";
    public int currency_Type;
    public int FB;
    public int share;
    public int Insta;
    public int whatsup;
    public string reward_expire_msg = "";
}

/// <summary>The same in short: only the switch and the amount.</summary>
public sealed class ReferEarnData
{
    public int is_On_Off;
    public int reward_amount;

    public bool IsOn() => is_On_Off == 1;
}

/// <summary>The inbox servers of the server types 0 to 2.</summary>
public sealed class InboxConfig
{
    public string[] url = [];
    public int inboxIconDownload;
}

/// <summary>The cosmetic content that can be downloaded, as item ids.</summary>
public sealed class ABConfig
{
    public string banner_whatsNew = "";
    public List<int> strikerIcon = [];
    public List<int> strikerSkin = [];
    public List<int> puckIcon = [];
    public List<int> puckSkin = [];
    public List<int> frame = [];
    public List<int> avatar = [];
    public List<int> emoji = [];
    public List<int> emojiPrefab = [];
    public List<TrailConfig> trail = [];
}

/// <summary>The colours in which a trail starts and ends.</summary>
public sealed class TrailConfig
{
    public int id;
    public string sc = "";
    public string ec = "";
}
