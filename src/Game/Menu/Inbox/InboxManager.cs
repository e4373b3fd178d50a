namespace Strivane.Game;

/// <summary>The inbox's calls. There is no inbox so far: nothing is fetched, and nothing has been read.</summary>
public static class InboxManager
{
    public static bool IsFreshNews => true;

    public static void GetNews() { }
    public static void SynchReadStatus(string tag) { }
    public static void FlushInboxData() { }
}
