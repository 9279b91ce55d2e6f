/*
 * Gives the boss fight steps the open finale dialog, looked up afresh on each read and null when
 * there is none.
 */
namespace Gildenrow;

public abstract class BossFightAction : PlotPointAction
{
    protected static FinaleBossFightDialog? fight => ScreenManager.instance.GetOverlayDialog<FinaleBossFightDialog>();
}
