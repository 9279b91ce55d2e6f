/*
 * Lets one object listen to another's notification without knowing its class.
 */
namespace Gildenrow.Tests;

public interface ISubscribableGuy
{
    event Action? OnEventRealized;
}
