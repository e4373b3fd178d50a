namespace Strivane.Game.GOALS;

/// <summary>One task of the player, and how far he has come with it.</summary>
public sealed class Goal
{
    public string id = "";
    public int index; // its place on the screen, by which every call names it
    public string name = "";
    public string icon = "";
    public int target;
    public int targetAchieved;
    public int difficulty;
    public int type;
    public int setType;
    public int star;
    public GOAL_REDIRECT redirect;
    public Reward reward = new();
    public Filter? filter;
    public UserGV? userGV;
    public bool refresh;
    public GoalAnalytics? analytics;

    public bool IsFinished => targetAchieved >= target;
    public float Share => IsFinished ? 1 : (float)targetAchieved / target;
}

public class Reward
{
    public CURRENCY_TYPE type;
    public int value;

    public bool IsCash => type == CURRENCY_TYPE.CASH;
    public string Picture => IsCash ? "cash" : "coin";
}

/// <summary>Which deeds count; the server goes by it.</summary>
public sealed class Filter
{
    public string gameMode = "";
    public string gameType = "";
    public List<int> chestType = [];
    public int subType;
}

public sealed class UserGV
{
    public string ANDROID = "";
}

public sealed class GoalAnalytics
{
    public string key = "";
    public string event_name = "";
}

public enum CURRENCY_TYPE { COINS, CASH }
