namespace Gildenrow;

/// <summary>What the system tells about its memory.</summary>
public interface ISystemMemory
{
    bool IsLowMemory();
    double PercentRAMRemaining();
    int GetAvailableRAMForApplicationMB();

    /// <summary>Figures by name, as texts.</summary>
    IReadOnlyDictionary<string, string>? QueryMemory();
}
