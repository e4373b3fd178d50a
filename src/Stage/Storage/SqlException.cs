namespace Strivane.Stage;

/// <summary>SQLite has refused, with one of its primary result codes.</summary>
sealed class SqlException(int code, string why) : Exception($"SQLite error {code}: {why}")
{
    public const int Corrupt = 11;

    const int Unreadable = 1, NotADatabase = 26;

    /// <summary>It is the file's own fault, and not the machine's, the disk's or another program's.</summary>
    public bool IsDamage => code is Unreadable or Corrupt or NotADatabase;
}
