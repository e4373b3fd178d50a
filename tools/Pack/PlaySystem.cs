using System.Runtime.InteropServices;

namespace Strivane.Pack;

/// <summary>A system on which the game runs, and what its player types there.</summary>
/// <param name="Id">As .NET calls it.</param>
sealed record PlaySystem(string Name, string Id)
{
    public static IReadOnlyList<PlaySystem> Known { get; } =
        [new("linux", "linux-x64"), new("windows", "win-x64"), new("mac", "osx-arm64"), new("mac-x64", "osx-x64")];

    public static PlaySystem Own { get; } = Find();

    public bool IsWindows => Id.StartsWith("win-");
    public bool IsLinux => Id.StartsWith("linux-");
    public string Command => IsWindows ? @".\Strivane.exe" : "./Strivane";

    /// <summary>How a player starts what he has unpacked.</summary>
    public string Start => this switch
    {
        { IsWindows: true } => """
            Unpack the whole archive. Then open Strivane.exe. If Windows warns of an unknown publisher, choose "More info"
            and "Run anyway". For what follows, open a terminal in this folder.
            """,
        { Id: ['o', 's', 'x', ..] } => """
            Strivane-mac is for Macs with Apple's own chips, Strivane-mac-x64 for those with Intel's.

            No company has signed the game, so at the first double click macOS offers "Move to Trash": press "Done".
            Then open the Terminal, type "cd " with the space, drag this folder into the window, and press Return.
            This takes away the mark of a download. It is needed only once:

              /usr/bin/xattr -dr com.apple.quarantine .

            And this starts the game:

              ./Strivane
            """,
        _ => """
            Open a terminal in this folder, and type

              ./Strivane

            If that says "Permission denied", unpack the archive in your home folder: other disks may run no programs.

            It needs a desktop of 2022 or newer (glibc 2.34), such as those of Ubuntu 22.04, Debian 12 or Fedora 36,
            under X11 or Wayland. A bare one may lack four libraries:

              sudo apt-get install libx11-6 libxext6 libfontconfig1 libssl3
            """,
    };

    static PlaySystem Find()
    {
        var kind = "linux";
        if (OperatingSystem.IsWindows()) kind = "win";
        if (OperatingSystem.IsMacOS()) kind = "osx";
        var id = $"{kind}-{RuntimeInformation.OSArchitecture.ToString().ToLowerInvariant()}";
        return Known.FirstOrDefault(known => known.Id == id) ?? new(id, id);
    }
}
