namespace Strivane.Stage.Tests;

/// <summary>A program of its own for the test that kills it: writes settings in a loop and tells each that returned.</summary>
static class SettingsWriter
{
    public const string Command = "write-settings";

    static void Main(string[] args)
    {
        if (args is not [Command, var folder]) return;
        using var settings = new Settings(folder, [], new Log());
        for (var i = 1; ; i++)
        {
            settings.Set($"value{i}", i);
            Console.WriteLine($"{i}.");
        }
    }
}
