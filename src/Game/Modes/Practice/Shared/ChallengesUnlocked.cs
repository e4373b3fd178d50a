namespace Strivane.Game;

/// <summary>Which levels have been started from the list, by index.</summary>
public sealed class ChallengesUnlocked
{
    public List<ChallengeUnlockedList> data = [];
}

/// <summary>Whether a level's first start has been reported.</summary>
public sealed class ChallengeUnlockedList
{
    public bool isVisited;
}
