namespace Strivane.Game;

/// <summary>Stands in for the platform on desktops: keeps each account's scores, and the achievements of this machine.</summary>
public sealed class LocalPlayPlatform() : StandIn("PlayPlatform", Outcome.Success), IPlayPlatform
{
    /// <summary>Of the scores, by the terms that tell them.</summary>
    public const string ScoresKey = "LocalLeaderboard";

    const string AchievementsKey = "LocalPlayPlatform";

    public bool SignedIn { get; private set; }

    public void SignIn(Action<bool> answer) => Answer(answer, () => SignedIn = true);
    public void SignOut() => SignedIn = false;

    public void ReportScore(int score, string leaderboard, Action<bool> answer) =>
        Answer(answer, () => Change(ScoresKey, kept => kept.scores[leaderboard] = score));

    public void ReportAchievement(string id, string name, Action<bool> answer) =>
        Answer(answer, () => Change(AchievementsKey, kept => kept.achievements.Add(name)));

    public void ShowLeaderboard() =>
        Show("_Leaderboard", () => [.. Read(ScoresKey).scores.Select(static it => Phrase.Of(it.Key, it.Value))]);

    public void ShowAchievements() => Show("_Achievements", () => Read(AchievementsKey).achievements);

    void Answer(Action<bool> answer, Action done) => Answer(() =>
    {
        done();
        answer(true);
    }, () => answer(false));

    // A frame later, like the answers: so it has what was reported just before.
    void Show(string title, Func<IReadOnlyList<string>> lines) => App.Post(() => App.Root.Add(new ListWindow(title, lines())));

    static Record Read(string key) => GameManager.Instance.dataManager.Kept<Record>(key);

    static void Change(string key, Action<Record> change)
    {
        var kept = Read(key);
        change(kept);
        App.Current.Settings.Set(key, Json.Write(kept));
    }

    sealed class Record
    {
        public Dictionary<string, int> scores = [];
        public List<string> achievements = [];
    }
}
