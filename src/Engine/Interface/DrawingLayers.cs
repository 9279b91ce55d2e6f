using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Named drawing layers, back to front. Unknown names count as the first.</summary>
public static class DrawingLayers
{
    public static readonly List<string> names = ["Default", "Map", "Hud", "Dialogs", "Products", "Effects", "Tutorial", "Top", "System"];
    public static int RankOf(string layer) => Math.Max(0, names.IndexOf(layer));
}
