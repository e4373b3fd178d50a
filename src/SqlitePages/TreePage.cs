namespace Strivane.SqlitePages;

/// <summary>A page of a tree, with its number in the file.</summary>
public sealed record TreePage(int Number, byte[] Bytes);

/// <summary>A row that stands on a page. One that can't be read has no fields.</summary>
public sealed record TreeRow(long Number, List<TreeField> Fields);

/// <summary>A value, in the one of its kinds; all are null for none.</summary>
public readonly record struct TreeField(byte[]? Text, byte[]? Bytes, long? Number);
