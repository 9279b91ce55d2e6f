/*
 * Gives logging a service type of its own, with its behaviour inherited from ServiceBase.
 */
namespace Gildenrow;

public sealed class LoggingService : ServiceBase;
