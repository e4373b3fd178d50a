using System.Runtime.InteropServices;

namespace Strivane.Desktop;

/// <summary>Turns Ctrl-C, and the system's call to end, into an orderly end. A second one kills, in case the program hangs.</summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration interrupt, termination;
    bool wasAsked;

    /// <param name="end">Called on a worker.</param>
    public EndSignals(Action end)
    {
        interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Hear);
        termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Hear);

        void Hear(PosixSignalContext signal)
        {
            signal.Cancel = !Interlocked.Exchange(ref wasAsked, true);
            if (signal.Cancel) end();
        }
    }

    public void Dispose()
    {
        interrupt.Dispose();
        termination.Dispose();
    }
}
