/*
 * Holds one shared instance of a service without behaviour of its own.
 */
namespace Gildenrow;

public sealed class XsollaService : PlainService
{
    public static XsollaService instance { get; } = new();
}
