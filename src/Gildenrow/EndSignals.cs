using System;
using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Gildenrow.Desktop;

/// <summary>Logging out, shutting down and Ctrl+C end the game as closing its window does: with a save.</summary>
sealed class EndSignals : IDisposable
{
    // How long the game gets to quit by itself; one that is blocked on a script's next line never sees the request.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly PosixSignalRegistration[] _registrations;
    volatile bool _hasCome;

    public EndSignals() => _registrations = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP],
        signal => PosixSignalRegistration.Create(signal, Take));

    public bool hasCome => _hasCome;

    void Take(PosixSignalContext signal)
    {
        signal.Cancel = _hasCome = true;
        Task.Delay(Patience).ContinueWith(static _ => Environment.Exit(1), TaskScheduler.Default);
    }

    public void Dispose() => Array.ForEach(_registrations, static registration => registration.Dispose());
}
