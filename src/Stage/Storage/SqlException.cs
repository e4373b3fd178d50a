namespace Strivane.Stage;

/// <summary>SQLite has refused, with one of its primary result codes.</summary>
sealed class SqlException(int code, string why) : Exception($"SQLite error {code}: {why}")
{
    public const int Corrupt = 11;

    /// <summary>No right, somebody else at the file, no memory, a bad disk, or no room. All else is the file's own fault.</summary>
    static readonly int[] machines = [3, 5, 6, 7, 8, 10, 13, 14];

    public bool IsDamage => !machines.Contains(code);
}
