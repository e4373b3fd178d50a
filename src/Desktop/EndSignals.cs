using System.Runtime.InteropServices;

namespace Strivane.Desktop;

/// <summary>
/// Turns Ctrl-C, the system's call to end, and the closing of the terminal into an orderly end. A second one kills, in case the program
/// hangs.
/// </summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] heard;
    bool wasAsked;

    /// <param name="end">Called on a worker.</param>
    public EndSignals(Action end)
    {
        PosixSignal[] signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
        heard = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, Hear));

        void Hear(PosixSignalContext signal)
        {
            signal.Cancel = !Interlocked.Exchange(ref wasAsked, true);
            if (signal.Cancel) end();
            // Windows ends the program as soon as it has heard of the closing, or five seconds later: until then it ends by itself.
            if (OperatingSystem.IsWindows() && signal.Signal == PosixSignal.SIGHUP) Thread.Sleep(Timeout.Infinite);
        }
    }

    public void Dispose()
    {
        // Windows would let this wait for the handler, which waits for the end.
        if (wasAsked) return;
        foreach (var signal in heard) signal.Dispose();
    }
}
