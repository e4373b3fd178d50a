namespace Strivane.Stage;

/// <summary>SQLite has refused, with one of its primary result codes.</summary>
sealed class SqlException(int code, string why) : Exception($"SQLite error {code}: {why}")
{
    public int Code => code;
}
