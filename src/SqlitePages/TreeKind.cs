namespace Strivane.SqlitePages;

/// <summary>What the first byte of a tree's pages is.</summary>
public sealed record TreeKind(byte Leaf, byte Branch)
{
    public static readonly TreeKind Table = new(13, 5);

    /// <summary>So is a table WITHOUT ROWID. Its branches hold rows, too.</summary>
    public static readonly TreeKind Index = new(10, 2);

    public bool HasRows(byte first) => first == Leaf || (this == Index && first == Branch);

    public static bool IsBranch(byte first) => first == Table.Branch || first == Index.Branch;
    public static bool IsKnown(byte first) => IsBranch(first) || first == Table.Leaf || first == Index.Leaf;
}
