namespace Strivane.Game;

/// <summary>A player at a table, as the server tells it. What is internal is this device's own, and never travels.</summary>
public class Player : ResultCounters
{
    public string userId = "";
    public string status = "";
    public string name = "";
    public S2 s = new();
    public int missed;
    public List<int> coins = []; // ids of the pucks that count for this player
    public int winAmt = 500;
    public int xp = 50;
    public int cXp; // experience that the last shot has earned
    public int achievements = 4;
    public int level = 6;
    public int s_country_code;
    public int isWhite;
    public int tmpCoins; // the purse
    public string s_profile = "";
    public int frame;
    public int puck;
    public int striker;
    public int trail;
    public int strikerLevel;
    public int loginType;
    public int xpReq;
    public int lr; // in a team: 1 has run out of turns, 2 has left
    public StrikerData strikerData = new();
    public ChestBoxData? chestBox;

    /// <summary>The seat, and the same counted from mine.</summary>
    internal int turnId, placementId;

    /// <summary>The puck that is shown for this player: the own choice, unless the other side has the same.</summary>
    internal int updatedPuckId;

    public enum Status { WAITING, PLAYING, EXIT, AUTOEXIT, WON, LOST, DRAW }

    public bool IsUser => userId == GameProperties.StrOnlinePlayerId;

    /// <summary>Has left the table, or was taken from it, while the others played on.</summary>
    public bool IsGone => GetStatus() is Status.EXIT or Status.AUTOEXIT;

    static DataManager Pictures => GameManager.Instance.dataManager;

    public bool IsWhite() => isWhite == 1;
    public Status GetStatus() => WireName.Parse<Status>(status);
    public LoginType GetLoginType() => (LoginType)loginType;

    /// <summary>Pictures are known by their names. A puck has the colour that its player plays.</summary>
    public string GetPuckTexture() => InColour(Pictures.GetPuckTexture(updatedPuckId));
    public string GetPuckUISprite() => InColour(GetPuckUISprite(updatedPuckId));
    public string GetPuckUISprite(int index) => Pictures.GetSpritePuck(index);
    public string GetStrikerMaterial() => Pictures.GetStrikerTexture(striker);

    public string GetFrameSprite() => Pictures.GetSpriteFrame(frame = GetFrameIndex());
    public int GetFrameIndex() => frame >= 0 && frame < Pictures.GetSpriteCount(EquipmentItemType.FRAME) ? frame : 0;

    string InColour(string white) => IsWhite() ? white : BoardLook.BlackOf(white);
}
