namespace Strivane.Game;

/// <summary>The coin packs offered after a team-up match, by lobby.</summary>
public sealed class TeamupGameOverIAPClass
{
    public int version;
    public List<TeamupGameOverIAPData> data = [];
}

/// <summary>The packs for the lobby with an entry amount.</summary>
public sealed class TeamupGameOverIAPData
{
    public int lobby;
    public List<TeamupGameOverIAP> iaps = [];
}

/// <summary>A pack and the coins that it gives.</summary>
public sealed class TeamupGameOverIAP
{
    public string id = "";
    public int reward;
}

/// <summary>The answer that carries the packs.</summary>
public sealed class TeamupGameOverIAPRoot
{
    public TeamupGameOverIAPClass d = new();
    public string m = "";
    public int f;
}
