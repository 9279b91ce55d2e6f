/*
 * Loads and releases the assets a season refers to. The preload routines take references one by
 * one and load what a goal or business needs only after that asset itself is there. Unloading runs
 * the other way round, because nested assets are reached through the outer one.
 * UnloadAllAssetReferences builds on the goal and business unloads and adds the season's other
 * references.
 */
namespace Gildenrow;

public partial class SeasonData
{
    public RoutineHandle PreloadGoalTargetData() => TaskManager.CreateTask(PreloadGoals()).Start();
    public RoutineHandle PreloadActiveBusinessData() => TaskManager.CreateTask(PreloadBusinesses()).Start();

    IEnumerator PreloadGoals()
    {
        foreach (var reference in goalReferences)
        {
            yield return reference.LoadAsyncRoutine();
            // If a goal fails to load, its crate is skipped and the loop goes on with the next
            // reference.
            if (reference.IsAssetLoaded)
                yield return reference.asset!.PreloadRewardCrate();
        }
    }

    IEnumerator PreloadBusinesses()
    {
        foreach (var reference in _activeBusinessesAssetReference)
        {
            yield return reference.LoadAsyncRoutine();
            if (reference.IsAssetLoaded)
                yield return reference.asset!.Preload();
        }
    }

    public void UnloadIntroSequence() => _introPlotPointSequenceDataAssetReference.Unload();

    public void UnloadGoalTargetData()
    {
        // Drops the resolved lists first, so that a later read of easyGoals and its siblings
        // resolves afresh instead of returning goals that were unloaded.
        _resolvedGoals.Clear();
        foreach (var reference in goalReferences)
        {
            reference.asset?.UnloadRewardCrate();
            reference.Unload();
        }
    }

    public void UnloadActiveBusinessData()
    {
        foreach (var reference in _activeBusinessesAssetReference)
        {
            // The business's own assets go first; after reference.Unload they could no longer be
            // reached through this reference.
            reference.asset?.Unload();
            reference.Unload();
        }
    }

    /// <summary>Unloads everything that the season refers to, once it is over.</summary>
    public void UnloadAllAssetReferences()
    {
        _crateDataAssetReference?.Unload();
        _finaleBossDataAssetReference?.Unload();
        _bossDataForEventsAssetReference?.Unload();
        _endSeasonPlotPointSequenceDataAssetReference.Unload();
        foreach (var trade in _availableTradeDataAssetReference)
            trade.Unload();
        UnloadGoalTargetData();
        UnloadActiveBusinessData();
        foreach (var crate in _seasonCrates)
            crate.UnloadCrateDataReference();
        foreach (var story in _goalPlotPoints)
            story.Unload();
    }
}
