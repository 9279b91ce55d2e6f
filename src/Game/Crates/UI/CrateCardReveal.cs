using System.Numerics;

namespace Gildenrow;

/// <summary>Brings one card after the other out of a trunk.</summary>
public sealed class CrateCardReveal : Component
{
    SceneObject _quantityDisplay = null!, _cardContainer = null!, _leavingContainer = null!, _cardBackDisplay = null!;
    Text _cardQuantityText = null!;
    Animator _sparkles = null!, _animator = null!;
    float _characterItemScale = 1;
    CardDisplayBase? _cardDisplay;

    public event Action? OnAnimationComplete;

    protected override void OnCreated() => HideQuantity();

    /// <param name="ownedCardOffset">How many cards of its kind the player has, but hasn't seen yet.</param>
    public void Render(CrateItemDataBase item, int ownedCardOffset = 0)
    {
        LetCardLeave();
        _cardDisplay = DataManager.instance.coreConfigurationData.crateCardFactory?.GenerateCard<CardDisplayBase>(item);
        if (_cardDisplay != null)
            CardPlace.Put(_cardDisplay.sceneObject, _cardContainer);
        // A click turns the card at once, and its person has to be there by then.
        _cardDisplay?.sceneObject.GetInChildren<CostumeLazyLoader>(true)?.shouldPreload = true;
        var scale = new Vector2(item is CharacterCrateItemData ? _characterItemScale : 1);
        _cardDisplay?.placement.scale = scale;
        _cardBackDisplay.placement.scale = scale;
        (_cardDisplay as UpgradableCardDisplay)?.DisplayCardCountOffset(ownedCardOffset);
        if (item is CardCrateItemData or ShardCrateItemData)
            DisplayQuantity((int)item.generatedQuantity);
        else
            HideQuantity();
        _sparkles.SetTrigger("Sparkle");
        // Unlocks and cards from epic upwards get the longer reveal.
        _animator.SetBool("Fancy", item.IsUnlock || item.GetRarity() >= ItemRarity.Epic);
    }

    public void PlayInit() => _animator.SetTrigger("Start");
    public void PlayReveal() => _animator.SetTrigger("Reveal");
    public void PlayFinish() => _animator.SetTrigger("Finish");
    /// <summary>The card fades, its light stays.</summary>
    public void PlayLeave() => _animator.SetTrigger("Leave");

    /// <summary>Called by the animation at its end.</summary>
    public void HandleAnimationComplete() => OnAnimationComplete?.Invoke();

    public void DisplayQuantity(int quantity)
    {
        _cardQuantityText.text = "x" + FormattingUtilities.GetFormattedNumber(quantity, includeSymbol: false, decimalPlaces: 0);
        _quantityDisplay.SetActive(true);
    }

    public void HideQuantity() => _quantityDisplay.SetActive(false);

    // It fades while the next one rises.
    void LetCardLeave()
    {
        foreach (var card in _leavingContainer.children.ToArray())
            card.Destroy();
        // Else its count would begin again in the new place.
        (_cardDisplay as UpgradableCardDisplay)?.EndCount();
        _cardDisplay?.sceneObject.SetParent(_leavingContainer);
    }

    protected override void OnDestroyed() => _cardDisplay?.sceneObject.Destroy();
}
