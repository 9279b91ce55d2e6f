using System.Numerics;

namespace Gildenrow;

public static class BusinessSkinUtils
{
    /// <summary>Levels count from one; those past the last offset take the last.</summary>
    public static Vector3 GetRenovationOffset(IBusinessSkin skin, int upgradeLevel)
    {
        var offsets = skin.businessRenovationOffsets;
        return offsets.Count == 0 ? Vector3.Zero : offsets[Math.Clamp(upgradeLevel, 1, offsets.Count) - 1];
    }

    public static Vector2 GetRenovationOffset2D(IBusinessSkin skin, int upgradeLevel)
    {
        var offset = GetRenovationOffset(skin, upgradeLevel);
        return new(offset.X, offset.Y);
    }
}
