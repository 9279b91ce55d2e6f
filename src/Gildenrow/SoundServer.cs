/*
 * Finds out on Linux whether the PulseAudio server has an output, before SDL is let near it. Ask
 * turns PulseAudio's main loop by hand on the calling thread: it connects, requests the server's
 * details and waits until Read has stored the answer in a local variable. GoOn makes each turn and
 * gives up when the time for both waits together is over.
 */
using System;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;

namespace Gildenrow.Desktop;

/// <summary>Asks PulseAudio what SDL can't ask without harm.</summary>
static unsafe partial class SoundServer
{
    /// <summary>
    /// A context's states below Ready are steps on the way there; failed and terminated lie above
    /// it.
    /// </summary>
    const int Ready = 4, Running = 0;
    const double SecondsToAnswer = 3;

    /// <summary>
    /// A server without any output names none as the usual one, and SDL ends the program when it copies that name. For one that hangs
    /// SDL waits a minute, so it counts as a server without output.
    /// </summary>
    public static bool lacksOutput
    {
        get
        {
            try
            {
                return OperatingSystem.IsLinux() && Ask();
            }
            catch (DllNotFoundException)
            {
                // Without the library there is nobody to ask, and the caller may go on to open its
                // sound.
                return false;
            }
        }
    }

    static bool Ask()
    {
        var begun = Stopwatch.GetTimestamp();
        var loop = pa_mainloop_new();
        var context = pa_context_new(pa_mainloop_get_api(loop), "Gildenrow");
        var (lacksOutput, hangs) = (false, false);
        var isConnecting = pa_context_connect(context, 0, 0, 0) >= 0;
        // A failed connection ends this loop too, so the next line asks for exactly Ready. A
        // refused connection therefore gives false, a slow one true.
        while (isConnecting && pa_context_get_state(context) < Ready && GoOn()) { }
        if (pa_context_get_state(context) == Ready)
        {
            // The pointer to the local variable stays valid: Read runs only inside
            // pa_mainloop_iterate, which isn't called after this method's loops.
            var question = pa_context_get_server_info(context, &Read, &lacksOutput);
            while (pa_operation_get_state(question) == Running && GoOn()) { }
            pa_operation_unref(question);
        }
        // The context works through the loop's interface, so it goes before the loop does.
        pa_context_disconnect(context);
        pa_context_unref(context);
        pa_mainloop_free(loop);
        return lacksOutput || hangs;

        bool GoOn()
        {
            hangs = Stopwatch.GetElapsedTime(begun).TotalSeconds > SecondsToAnswer;
            // Doesn't block: 0 means that nothing was due, and the short sleep then spares the
            // processor. A negative result is an error and ends the wait without counting as
            // hanging.
            var done = pa_mainloop_iterate(loop, 0, 0);
            if (done == 0)
                Thread.Sleep(1);
            return done >= 0 && !hangs;
        }
    }

    /// <summary>
    /// A failed request comes with null details and leaves the answer at false.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Read(nint context, Info* info, bool* lacksOutput) => *lacksOutput = info != null && info->usualOutput == 0;

    // PulseAudio's pa_server_info, as far as it is read.
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Info
    {
        /// <summary>
        /// Fields that nobody reads still hold their places. With 64-bit pointers the four names
        /// take 32 bytes, format, rate and channels reach 41, and padding puts usualOutput at 48.
        /// </summary>
        public readonly nint user, host, version, name;
        public readonly int format, rate;
        public readonly byte channels;
        public readonly nint usualOutput;
    }

    const string Library = "libpulse.so.0";

    [LibraryImport(Library)]
    private static partial nint pa_mainloop_new();

    [LibraryImport(Library)]
    private static partial nint pa_mainloop_get_api(nint loop);

    [LibraryImport(Library)]
    private static partial int pa_mainloop_iterate(nint loop, int waits, nint result);

    [LibraryImport(Library)]
    private static partial void pa_mainloop_free(nint loop);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_context_new(nint api, string name);

    [LibraryImport(Library)]
    private static partial int pa_context_connect(nint context, nint server, int flags, nint spawning);

    [LibraryImport(Library)]
    private static partial int pa_context_get_state(nint context);

    [LibraryImport(Library)]
    private static partial nint pa_context_get_server_info(
        nint context, delegate* unmanaged[Cdecl]<nint, Info*, bool*, void> read, bool* lacksOutput);

    [LibraryImport(Library)]
    private static partial void pa_context_disconnect(nint context);

    [LibraryImport(Library)]
    private static partial void pa_context_unref(nint context);

    [LibraryImport(Library)]
    private static partial int pa_operation_get_state(nint operation);

    [LibraryImport(Library)]
    private static partial void pa_operation_unref(nint operation);
}
