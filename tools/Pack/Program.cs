using Strivane.Pack;

// ./pack [SYSTEM]: makes a folder and an archive in bin/ with which the game runs where there is no .NET.
var known = PlaySystem.Known;
var system = args.Length == 0 ? PlaySystem.Own : known.FirstOrDefault(known => known.Name == args[0]);
if (system == null || args.Length > 1)
{
    var names = string.Join(", ", known.Select(known => known.Name));
    Console.Error.WriteLine($"Name one of these systems: {names}. Without a name it is this machine's.");
    return 2;
}
return new Package(system).Make() ? 0 : 1;
