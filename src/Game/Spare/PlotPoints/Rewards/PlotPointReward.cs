/*
 * Base of story rewards, doing nothing unless a subclass overrides it.
 */
namespace Gildenrow;

public abstract class PlotPointReward : DataAsset
{
    public virtual void Perform() { }
    public virtual void Undo() { }
}
