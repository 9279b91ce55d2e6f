/*
 * Finds tracks of animations that move nothing in any template that plays them. Look must first
 * see every built template, and narrows down what each controller misses; Run then throws if
 * something is left for a controller. Called too early, Run would blame paths that a later
 * template has.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>What a clip moves must be there in at least one template that plays it. The game leaves out silently what it doesn't find.</summary>
sealed class TrackCheck
{
    /// <summary>
    /// The paths that were missing in every template seen so far, for each controller.
    /// </summary>
    readonly Dictionary<AnimatorController, HashSet<string>> _missing = new(ReferenceEqualityComparer.Instance);

    public void Look(SceneObject made)
    {
        foreach (var animator in made.GetAllInChildren<Animator>(includeInactive: true))
        {
            if (animator.controller is not { } controller)
                continue;
            // Whatever follows "#" in a track's path is no part of the object's path. An empty
            // path needs no search.
            var missing = controller.clips.Values.SelectMany(static clip => clip.tracks)
                .Select(static track => track.path.Split('#')[0]).Where(path => path != "" && animator.sceneObject.Find(path) == null);
            // A path stays only if this template misses it too: after one that lacks hat and bag
            // and one that lacks bag, only bag is left.
            if (_missing.TryGetValue(controller, out var before))
                before.IntersectWith(missing.ToArray());
            else
                _missing[controller] = missing.ToHashSet();
        }
    }

    /// <summary>
    /// A controller that no template plays has no entry and passes. Sorting makes the same path
    /// come up in each run.
    /// </summary>
    public void Run(AnimatorController controller, string file)
    {
        if (_missing.TryGetValue(controller, out var missing) && missing.Order(System.StringComparer.Ordinal).FirstOrDefault() is { } path)
            throw new ContentException(file, path, "no template that plays this has such an object.");
    }
}
