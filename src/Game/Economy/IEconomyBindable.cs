/*
 * Pairs attaching to an EconomyService with letting go of it again.
 */
namespace Gildenrow;

public interface IEconomyBindable
{
    void Bind(EconomyService service);
    void Unbind(EconomyService service);
}
