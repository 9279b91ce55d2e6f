/*
 * Lets a caller start a service and ask whether it is initialized.
 */
namespace Quenmark.Core;

public interface IServiceBase
{
    bool isInitialized { get; }
    void Initialize();
}
