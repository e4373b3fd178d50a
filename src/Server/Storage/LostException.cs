namespace Strivane.Server;

/// <summary>Nothing can be read of the server's database, and there is no copy: only its owner can say how to go on.</summary>
/// <param name="path">Where a copy can be put back.</param>
public sealed class LostException(string path) : IOException(
    $"nothing can be read of its players' database, and there is no copy of the day before. Put a copy back as {path}. "
    + $"Or begin anew: move all files whose names begin with {System.IO.Path.GetFileName(path)} out of that folder.")
{
    public string Path { get; } = path;
}
