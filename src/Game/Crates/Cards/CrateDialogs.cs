/*
 * Declares the dialogs that receive a trunk's rewards; Show and AdvanceSequence have empty bodies,
 * so calling them changes nothing.
 */
namespace Gildenrow;

/// <summary>Opens a trunk before the player's eyes.</summary>
public class CrateDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Show(double idleCurrency, List<CrateItemDataBase> rewardItems, ICrate crate, string source, string itemType, string itemName) { }
}

public class FinaleCrateDialog : CrateDialog
{
    [Seam("has no steps")]
    public void AdvanceSequence() { }
}
