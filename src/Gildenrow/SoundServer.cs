using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gildenrow.Desktop;

/// <summary>Asks PulseAudio what SDL can't ask without harm.</summary>
static unsafe partial class SoundServer
{
    const int Ready = 4, Running = 0;

    /// <summary>A server without any output names none as the usual one, and SDL ends the program when it copies that name.</summary>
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
                return false;
            }
        }
    }

    static bool Ask()
    {
        var loop = pa_mainloop_new();
        var context = pa_context_new(pa_mainloop_get_api(loop), "Gildenrow");
        var lacksOutput = false;
        var isConnecting = pa_context_connect(context, 0, 0, 0) >= 0;
        while (isConnecting && pa_context_get_state(context) < Ready && pa_mainloop_iterate(loop, 1, 0) >= 0) { }
        if (pa_context_get_state(context) == Ready)
        {
            var question = pa_context_get_server_info(context, &Read, &lacksOutput);
            while (pa_operation_get_state(question) == Running && pa_mainloop_iterate(loop, 1, 0) >= 0) { }
            pa_operation_unref(question);
        }
        pa_context_disconnect(context);
        pa_context_unref(context);
        pa_mainloop_free(loop);
        return lacksOutput;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Read(nint context, Info* info, bool* lacksOutput) => *lacksOutput = info != null && info->usualOutput == 0;

    // PulseAudio's pa_server_info, as far as it is read.
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Info
    {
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
