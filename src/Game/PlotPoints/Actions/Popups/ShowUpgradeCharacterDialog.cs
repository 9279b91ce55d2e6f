/*
 * Opens the upgrade dialog for a character and goes on once it is open; without a character
 * nothing happens.
 */
namespace Gildenrow;

public sealed class ShowUpgradeCharacterDialog : PopupAction
{
    AssetReferenceAbstractCharacterData _abstractCharacter = new();
    AssetReferenceCostumeData _forceEquipCostume = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_abstractCharacter.asset is not { } person)
            yield break;
        // Equipped before the dialog is filled, so that it receives the character already dressed.
        if (_forceEquipCostume.asset is { } costume)
            person.EquipCostume(costume);
        ScreenManager.instance.keepOverlayActive = true;
        yield return Show<UpgradeCharacterCardDialog>(plotPoint, "UpgradeCharacterCardDialogScroll", dialog => dialog.Show(person),
            waitForClose: false);
    }
}
