namespace Gildenrow;

/// <summary>The one component of its kind in the loaded scenes. Null while its scene isn't there: whoever can run without it asks with "?.".</summary>
public static class InScene<T> where T : Component
{
    static T? _found;

    public static T instance => _found is { isAlive: true } ? _found : (_found = Stage.FindFirst<T>())!;
}
