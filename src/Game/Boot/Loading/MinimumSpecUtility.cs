/*
 * Measures memory and graphics against MinimumSpecConstants. The methods that take an argument
 * hold the rules, and the IsSystem ones feed them what Machine reports.
 */
namespace Gildenrow;

/// <summary>Whether this machine can play the game well.</summary>
public static class MinimumSpecUtility
{
    public static bool IsSystemRamSufficient() => IsRamSufficient(Machine.memoryMegabytes);
    public static bool IsRamSufficient(int ramMB) => ramMB >= MinimumSpecConstants.MINIMUM_RAM_MB_EXCLUDING_OS;
    public static bool IsSystemGraphicsDeviceSufficient() => IsGraphicsDeviceSufficient(Machine.graphicsDevice);

    /// <summary>Only an old OpenGL is too little; what can't be read passes.</summary>
    public static bool IsGraphicsDeviceSufficient(string graphicsDevice)
    {
        if (!graphicsDevice.Contains("OpenGL", StringComparison.Ordinal))
            return true;
        // Version.Parse wants at least a major and a minor number: a bare "3" throws, is logged,
        // and the device passes.
        try
        {
            return IsOpenGlVersionSufficient(graphicsDevice);
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
        {
            Log.Warning("Unable to parse graphics device of " + graphicsDevice);
            return true;
        }
    }

    public static bool IsOpenGlVersionSufficient(string graphicsDevice)
    {
        // Takes the first part between spaces that begins with a digit: "OpenGL 2.1 X" gives 2.1,
        // which is below 3.0 and fails.
        var version = graphicsDevice.Split(' ').FirstOrDefault(part => part.Length > 0 && char.IsAsciiDigit(part[0]));
        return version != null && Version.Parse(version) >= MinimumSpecConstants.MINIMUM_OPEN_GL_GRAPHICS_LEVEL;
    }
}
