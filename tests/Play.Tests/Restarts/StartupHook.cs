using System.IO;
using System.Threading;

/// <summary>The runtime calls this class by its name, in a process that a test wants to crash on a thread of its own.</summary>
static class StartupHook
{
    public const string Trigger = "crash-now", Words = "A worker stumbled.";

    public static void Initialize() => new Thread(static () =>
    {
        while (!File.Exists(Trigger))
            Thread.Sleep(10);
        throw new NotSupportedException(Words);
    })
    { IsBackground = true }.Start();
}
