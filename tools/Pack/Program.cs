using Strivane.Pack;

var known = PlaySystem.Known;
var names = string.Join(", ", known.Select(known => known.Name));
if (args is ["--help" or "-h"])
{
    Console.WriteLine($"""
        {(OperatingSystem.IsWindows() ? @".\pack.cmd" : "./pack")} [SYSTEM]
        Makes a folder and an archive in bin/ with which the game runs where there is no .NET.
        SYSTEM is one of {names}; without it, it is this machine's, and the game starts faster there.
        mac is for Macs with Apple's own chips, mac-x64 for those with Intel's.
        """);
    return 0;
}
var system = args.Length == 0 ? PlaySystem.Own : known.FirstOrDefault(known => known.Name == args[0]);
if (system == null || args.Length > 1)
{
    Console.Error.WriteLine($"Name one of these systems: {names}. Without a name it is this machine's.");
    return 2;
}
return new Package(system).Make() ? 0 : 1;
