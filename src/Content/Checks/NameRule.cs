using System;
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>The game's code asks for some assets by name; without one of them it would go on and fail much later.</summary>
static class NameRule
{
    static readonly string[] Nouns = ["ASSET_NAME_", "DEFAULT_AVATAR_BACKGROUND"];

    public static IEnumerable<string> Awaited { get; } = typeof(Constants).GetFields()
        .Select(static constant => (constant.Name, value: constant.GetValue(null) as string ?? ""))
        .Where(static constant => constant.value.EndsWith(".asset") || Array.Exists(Nouns, constant.Name.StartsWith))
        .Select(static constant => constant.value).ToArray();

    public static void Check(string name, IEnumerable<Bundle> bundles)
    {
        if (!bundles.Any(bundle => bundle.Contains(name)))
            throw new ContentException(name, "", "is missing, and the game asks for it.");
    }
}
