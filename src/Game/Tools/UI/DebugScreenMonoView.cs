/*
 * Gathers option sets and facts from the registered services once, at the start, and copies the
 * sample block for each group; later changes of the facts don't show.
 */
namespace Gildenrow;

/// <summary>What every service tells and offers at this moment, a block a group, in the order in which the groups are met.</summary>
public sealed class DebugScreenMonoView : Component
{
    DebugGroupMonoView _debugGroupMonoView = null!;

    readonly record struct DebugOptionGroup(List<DebugInfo> info, List<IDebugOptions> options);

    protected override void OnStarted()
    {
        _debugGroupMonoView.CopyForEach(Collect(ServiceLocator.instance.ToArray()), static (view, group) => view.Render(group));
        placement.LayoutNow();
    }

    public static IEnumerable<DebugGroup> Collect(IEnumerable<IServiceBase> services)
    {
        var groups = new OrderedDictionary<string, DebugOptionGroup>();
        foreach (var service in services)
        {
            // A service that provides no options counts as an empty list. Sets come before facts,
            // so a service with a set in "B" and a fact in "A" puts B first.
            foreach (var set in (service as IDebugOptionProvider)?.debugOptions ?? [])
                Group(set.groupId).options.Add(set);
            foreach (var fact in (service as IDebugInfoProvider)?.debugInfos ?? [])
                Group(fact.groupId).info.Add(fact);
        }
        return groups.Select(static group => new DebugGroup(group.Key, group.Value.info, group.Value.options));

        // The struct is returned as a copy, but its lists are shared, so adding to them fills the
        // stored group.
        DebugOptionGroup Group(string id) => groups.TryGetValue(id, out var known) ? known : groups[id] = new([], []);
    }
}
