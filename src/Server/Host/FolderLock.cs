namespace Strivane.Server;

/// <summary>The sole right to a folder. The system takes it back however the program ends.</summary>
public sealed class FolderLock : IDisposable
{
    const UnixFileMode UserOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>How Linux, macOS and Windows say that somebody else has the file.</summary>
    const int LinuxBusy = 11, MacBusy = 35, WindowsBusy = unchecked((int)0x80070020);

    readonly FileStream file;

    FolderLock(string folder)
    {
        Folder = folder;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UserOnly | UnixFileMode.UserExecute);
        file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }

    public string Folder { get; }

    /// <summary>Null if another program has it. A folder that isn't there is made, for this user only.</summary>
    /// <exception cref="IOException">The folder can't be written; so does <see cref="UnauthorizedAccessException"/> say.</exception>
    public static FolderLock? Take(string folder)
    {
        try { return new(folder); }
        catch (IOException e) when (e.HResult is LinuxBusy or MacBusy or WindowsBusy) { return null; }
    }

    /// <summary>Keeps others from reading these files, also where the folder was there before and is open to all.</summary>
    public void KeepPrivate(string pattern)
    {
        if (OperatingSystem.IsWindows()) return;
        foreach (var path in Directory.EnumerateFiles(Folder, pattern)) File.SetUnixFileMode(path, UserOnly);
    }

    public void Dispose() => file.Dispose();
}
