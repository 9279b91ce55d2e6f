/*
 * Shows one costume card and reports presses on it. Refresh derives the look from the current
 * model, so the two display flags and a change of ownership or worn costume take effect there. A
 * press on the card reaches onCostumePressed only for an owned costume, whereas the details button
 * leads to the upgrade dialog without asking for ownership.
 */
namespace Gildenrow;

/// <summary>A costume to put on. What isn't owned yet is covered.</summary>
public sealed class CostumeCardDisplay : UpgradableCardDisplay
{
    Box _face = null!;
    SceneObject _equippedCover = null!, _lockedCover = null!, _costumeIcon = null!;
    Button _cardButton = null!, _detailsButton = null!;
    Text _detailsButtonText = null!;
    bool _showEquippedBadge = true, _showDetailsButton = true;

    public event Action<CostumeCardDisplay, CostumeData>? onCostumePressed;

    public CostumeData? costumeData => progressData as CostumeData;
    public Button cardButton => _cardButton;
    public Button detailsButton => _detailsButton;
    public bool isLocked => model.owned == null;

    public bool showEquippedBadge { get => _showEquippedBadge; set => Change(ref _showEquippedBadge, value); }
    public bool showDetailsButton { get => _showDetailsButton; set => Change(ref _showDetailsButton, value); }

    public override void Refresh()
    {
        base.Refresh();
        // Without a costume, only what the base class draws is refreshed.
        if (costumeData is not { } costume)
            return;
        var card = model;
        // Being the character's current costume isn't enough; it must also be owned.
        var isWorn = card.owned != null && costume == card.character?.currentCostumeData;
        _face.style = isWorn ? "slot-ready" : "slot";
        _equippedCover.SetActive(_showEquippedBadge && isWorn);
        _lockedCover.SetActive(card.owned == null);
        _costumeIcon.SetActive(card.hasCards);
        _detailsButton.sceneObject.SetActive(_showDetailsButton && card.hasCards);
        var texts = UILocalizationSettings.main;
        // No costs means not owned or nothing left to upgrade, and the button then only offers a
        // view.
        _detailsButtonText.text = card.owned?.GetUpgradeCosts() != null ? texts.upgrade : texts.view;
    }

    public override void HandleCardPressed()
    {
        // Returns before the base call, so a locked card ignores the press altogether.
        if (isLocked)
            return;
        base.HandleCardPressed();
        onCostumePressed?.Invoke(this, costumeData!);
    }

    public void HandleDetailsButtonPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogSync<UpgradeCostumeDialog>("UpgradeCostumeDialog", true, false, dialog =>
        {
            // Needs both a costume and a character in the model.
            dialog.Setup(costumeData!, model.character!);
            showNewBadge = false;
        });
    }
}
