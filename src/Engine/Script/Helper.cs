using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Finds objects on the stage, for scripts and tests. Only active objects are found, and nothing is cached.</summary>
public static partial class Helper
{
    public static List<SceneObject> AllGameObjs() => [.. Walk()];
}
