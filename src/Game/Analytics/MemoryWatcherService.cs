namespace Gildenrow;

public sealed class MemoryWatcherService : ServiceBase;
