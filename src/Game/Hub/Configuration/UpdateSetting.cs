namespace Strivane.Game;

/// <summary>The prompts to update the game, from a hint to a wall.</summary>
public sealed class UpdateSetting
{
    public Update softUpdate = new();
    public Update forceUpdate = new();
    public Update hardUpdate = new();
}

/// <summary>One update prompt, and the version codes that it is for.</summary>
public sealed class Update
{
    public string title = "";
    public string url = "";
    public int rewardValue;
    public int rewardType;
    public string rewardTextColor = "";
    public int spaceOnMsg;
    public List<UpdateMsg> msgList = [];
    public List<string> is_update = [];
}

/// <summary>A line of an update prompt.</summary>
public sealed class UpdateMsg
{
    public string msg = "";
    public string color = "";
    public string alignment = "";
    public int bullet;
    public int bulletPosY;
    public int bulletSize;
    public int size;
}
