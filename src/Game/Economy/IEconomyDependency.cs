/*
 * Links a value to what it depends on and announces changes.
 */
namespace Gildenrow;

public interface IEconomyDependency
{
    event DependencyResultChangedDelegate? onDependencyValueChanged;
    IEnumerable<IEconomyDependency> dependencies { get; }
}
