/*
 * Gives promotion settings a shared PreloadAssets, which starts a task with null for its routine.
 */
namespace Gildenrow;

public abstract class BasePromoConfigurationData : DataAsset
{
    public RoutineHandle PreloadAssets() => TaskManager.CreateTask(null).Start();
}
