namespace Gildenrow;

/// <summary>A service that shows facts on the debug screen.</summary>
public interface IDebugInfoProvider
{
    IEnumerable<DebugInfo> debugInfos { get; }
}
