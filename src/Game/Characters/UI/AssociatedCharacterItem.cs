/*
 * Shows a character's head or a question mark. Setup draws the head and redraws it whenever the
 * costume changes, while OnScreenEnter chooses which of the two is visible, so a new unlock shows
 * at the next entry.
 */
namespace Gildenrow;

/// <summary>A character that works at a business; a question mark until it is unlocked.</summary>
public sealed class AssociatedCharacterItem : Component
{
    SceneObject _icon = null!, _questionMark = null!;
    CharacterData? _characterData;

    public void Setup(CharacterData characterData)
    {
        _characterData = characterData;
        // Call Setup once per item: OnDestroyed unsubscribes only from the character remembered
        // last.
        characterData.onCostumeEquip += UpdateCharacterDisplay;
        UpdateCharacterDisplay();
    }

    void UpdateCharacterDisplay() => CostumeDisplay.AddAndScaleTemplateToTransform(_characterData?.currentCostume?.headTemplate, _icon);

    public void OnScreenEnter()
    {
        // Without a character or a current user it counts as not owned.
        var isOwned = _characterData is { } data && UserData.current?.IsUnlocked(UpgradeableType.Character, data) == true;
        _icon.SetActive(isOwned);
        _questionMark.SetActive(!isOwned);
    }

    protected override void OnDestroyed()
    {
        if (_characterData != null)
            _characterData.onCostumeEquip -= UpdateCharacterDisplay;
    }
}
