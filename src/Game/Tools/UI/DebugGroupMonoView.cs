namespace Gildenrow;

/// <summary>One block of the debug screen: a group's facts, then its option sets.</summary>
public sealed class DebugGroupMonoView : Component
{
    Text _header = null!;
    DebugOptionsProviderMonoView _debugOptionsProviderMonoView = null!;
    DebugInfoMonoView _debugInfoMonoView = null!;

    public void Render(DebugGroup group)
    {
        _debugInfoMonoView.CopyForEach(group.info, static (view, fact) => view.Render(fact));
        _debugOptionsProviderMonoView.CopyForEach(group.options, static (view, set) => view.Setup(set));
        _header.text = group.id;
    }
}
