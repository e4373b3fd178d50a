using Strivane.Server;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>The server without a game and a window, until Ctrl-C.</summary>
static class LoneServer
{
    public static int Run(CommandLine asked)
    {
        var log = new Log();
        using var ended = new ManualResetEventSlim();
        using var signals = new EndSignals(ended.Set);
        using var journal = new Journal(asked.ServerData, Console.Error, asked.Verbose);
        log.Written = journal.Write;
        try
        {
            var host = Host.Start(asked.HostParts(log)).GetAwaiter().GetResult();
            if (host == null)
                return Program.Fail($"Another Strivane already serves {asked.ServerData}. End it, or give this one --server-data DIR.");
            Terminal.Say(Console.Out, $"Strivane's server listens on {host.ListensAt}. Ctrl-C ends it.");
            ended.Wait();
            host.DisposeAsync().AsTask().Wait();
            return 0;
        }
        catch (IOException fault)
        {
            return Program.Fail(fault.Message);
        }
    }
}
