namespace Strivane.Server;

/// <summary>The table of the goals. What goes to the games as it stands has the names of the wire.</summary>
/// <param name="First">The goals that everybody begins with.</param>
sealed record GoalRules(string[] First, GoalRules.Money RefreshConfig, GoalRules.Milestone[] Milestones, GoalRules.Goal[] Goals)
{
    public static GoalRules Table => Tables.Read<GoalRules>("goals");

    /// <summary>Null for a goal that has left the table since it was dealt.</summary>
    public Goal? Find(string id) => Array.Find(Goals, goal => goal.Id == id);

    /// <summary>After the last milestone the first comes again.</summary>
    public Milestone MilestoneAt(int index) => Milestones[index % Milestones.Length];

    /// <summary>Who is dealt a goal.</summary>
    public enum Audience { Everybody, Guests, TeamUp, Sandbox, WhoCan }

    public sealed record Goal(string Id, string Name, string Icon, int Target, int Difficulty, DeedType Type, Audience SetType, int Star,
        int Redirect, Money Reward, Filter Filter, bool Refresh)
    {
        public bool Counts(Deed deed) => deed.Type == Type && deed.SubType == Filter.subType
            && (deed.GameMode == "" || Filter.gameMode == "" || Filter.gameMode == deed.GameMode)
            && (Filter.gameType == "" || Filter.gameType == deed.GameType)
            && (Filter.chestType.Length == 0 || Filter.chestType.Contains(deed.ChestType));

        public bool IsLike(Goal other) => (Type, Filter.subType) == (other.Type, other.Filter.subType);
    }

    public sealed record Filter(string gameMode, string gameType, int[] chestType, int subType);
    public sealed record Milestone(int ChestType, int Star);

    /// <summary>Type 0 is coins, 1 cash.</summary>
    public sealed record Money(int type, int value)
    {
        public void Pay(Player player, string why, int times = 1)
        {
            var amount = times * value;
            player.Pay(why, type == 0 ? amount : 0, type == 1 ? amount : 0);
        }
    }
}
