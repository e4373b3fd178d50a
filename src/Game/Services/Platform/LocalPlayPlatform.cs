namespace Strivane.Game;

/// <summary>Stands in for the platform on desktops: keeps the best scores and the achievements of this machine.</summary>
public sealed class LocalPlayPlatform() : StandIn("PlayPlatform", Outcome.Success), IPlayPlatform
{
    const string Key = "LocalPlayPlatform";

    public bool SignedIn { get; private set; }

    public void SignIn(Action<bool> answer) => Answer(answer, () => SignedIn = true);
    public void SignOut() => SignedIn = false;

    public void ReportScore(int score, string leaderboard, Action<bool> answer) => Answer(answer, () => Change(kept =>
    {
        var best = kept.scores.Find(entry => entry.name == leaderboard);
        if (best == null) kept.scores.Add(best = new Entry { name = leaderboard });
        best.score = Math.Max(best.score, score);
    }));

    public void ReportAchievement(string id, string name, Action<bool> answer) =>
        Answer(answer, () => Change(kept => kept.achievements.Add(name)));

    public void ShowLeaderboard() => Show("_Leaderboard", [.. Read().scores.Select(entry => $"{entry.name}: {entry.score}")]);
    public void ShowAchievements() => Show("_Achievements", Read().achievements);

    void Answer(Action<bool> answer, Action done) => Answer(() =>
    {
        done();
        answer(true);
    }, () => answer(false));

    static void Show(string title, IReadOnlyList<string> lines) => App.Current.Root.Add(new ListWindow(title, lines));

    static Record Read() => GameManager.Instance.dataManager.Kept<Record>(Key);

    static void Change(Action<Record> change)
    {
        var kept = Read();
        change(kept);
        App.Current.Settings.Set(Key, Json.Write(kept));
    }

    sealed class Record
    {
        public List<Entry> scores = [];
        public List<string> achievements = [];
    }

    sealed class Entry
    {
        public string name = "";
        public int score;
    }
}
