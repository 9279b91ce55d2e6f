using System.Collections.Generic;
using Gildenrow.Engine;

namespace QATests.PlayModeTest.Helpers;

/// <summary>Finds objects on the stage, for scripts and tests. Only active objects are found, and nothing is cached.</summary>
public static partial class Helper
{
    public static List<SceneObject> AllGameObjs() => [.. Walk()];
}
