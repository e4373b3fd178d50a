/*
 * Signing in and reporting give their outcome through a callback, true for success, so callers
 * needn't expect it on return.
 */
namespace Strivane.Game;

/// <summary>The platform's own leaderboards and achievements.</summary>
public interface IPlayPlatform
{
    bool SignedIn { get; }
    void SignIn(Action<bool> answer);
    void SignOut();
    void ReportScore(int score, string leaderboard, Action<bool> answer);
    void ReportAchievement(string id, string name, Action<bool> answer);
    void ShowLeaderboard();
    void ShowAchievements();
}
