using Strivane.Server;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>The server without a game and a window, until Ctrl-C. While another program serves its folder, it waits.</summary>
static class LoneServer
{
    public static int Run(CommandLine asked)
    {
        var log = new Log();
        var ended = new TaskCompletionSource();
        using var signals = new EndSignals(ended.SetResult);
        using var journal = new Journal(asked.ServerData, Console.Error, asked.Verbose);
        log.Written = journal.Write;
        try
        {
            var server = new SharedServer(asked.HostParts(log));
            var serving = server.Serve();
            Task.WaitAny(serving, ended.Task);
            if (serving.IsCompleted)
                Terminal.Say(Console.Out, $"Strivane's server listens on {serving.GetAwaiter().GetResult()!.ListensAt}. Ctrl-C ends it.");
            ended.Task.Wait();
            server.DisposeAsync().AsTask().GetAwaiter().GetResult();
            return 0;
        }
        catch (IOException fault)
        {
            return Program.Fail(fault.Message);
        }
    }
}
