namespace Gildenrow;

/// <summary>A service that a tester can steer.</summary>
public interface IDebugOptionProvider
{
    IEnumerable<IDebugOptions> debugOptions { get; }
}
