namespace Strivane.Game;

// The trick shots' calls. They can't be played so far, so there is nothing to report.
public partial class SessionManager
{
    /// <summary>Keeps the better of the server's stars and those of this machine.</summary>
    public void SetTrickShotStarsData(List<int> argList)
    {
        var best = Data.tsCompletedLevels.data;
        for (var level = 0; level < argList.Count; level++)
        {
            if (level == best.Count) best.Add(argList[level]);
            else best[level] = Math.Max(best[level], argList[level]);
        }
    }

    /// <summary>Reports the trick shots that the server has yet to pay; told once it has taken them, which so far never happens.</summary>
    public void UpdateTrickshotLevel(Action? taken = null) { }

    /// <summary>Claims the coins of a trick shot; answers false when it fails, as it does so far.</summary>
    public void TrickshotRewardClaim(int level, Action<bool>? answer = null) => answer?.Invoke(false);
}
