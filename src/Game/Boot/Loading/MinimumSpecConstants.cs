namespace Gildenrow;

public static class MinimumSpecConstants
{
    public const int MINIMUM_RAM_MB = 1024;
    // What the system itself takes isn't reported.
    public const int MINIMUM_RAM_MB_EXCLUDING_OS = 980;
    public static readonly Version MINIMUM_OPEN_GL_GRAPHICS_LEVEL = new(3, 0);
}
