namespace Quenmark.Core;

/// <summary>A hash that is the same in every process: saved and authored ids are made of it.</summary>
public static class StableHash
{
    const uint Offset = 2166136261;
    const uint Prime = 16777619;

    public static int Of(string text)
    {
        var hash = Offset;
        foreach (var letter in text)
            hash = unchecked((hash ^ letter) * Prime);
        return unchecked((int)hash);
    }
}
