/*
 * Lets a long list get by with few card objects. Turning visible only sets a flag, which makes
 * isWaitingForCard true; the card comes when UpdateRender is called from outside. Turning
 * invisible, or a call to Clear, gives it back.
 */
namespace Gildenrow;

/// <summary>A character's fixed place in the list. It borrows a card from the pool while it is visible.</summary>
public sealed class CardDisplaySlot : Component
{
    VisibilityNotifier _visibilityNotifier = null!;
    Func<AbstractCharacterData, ObjectPool>? _pools;
    ObjectPool? _home;
    Action<AbstractCharacterData>? _onPress;
    bool _isVisible;

    public AbstractCharacterData? CharacterData { get; private set; }
    public UpgradableCardDisplay? CardDisplay { get; private set; }
    public bool isWaitingForCard => _isVisible && CardDisplay == null;

    public void Setup(AbstractCharacterData data, Func<AbstractCharacterData, ObjectPool> pools, Action<AbstractCharacterData> onPress)
    {
        (CharacterData, _pools, _onPress) = (data, pools, onPress);
        _visibilityNotifier.OnVisibilityUpdate += HandleVisibilityUpdate;
    }

    void HandleVisibilityUpdate(bool isVisible)
    {
        _isVisible = isVisible;
        // If the slot itself is inactive, as when its whole list is switched off, it keeps its
        // card.
        if (!isVisible && sceneObject.activeInHierarchy)
            Clear();
    }

    public void UpdateRender()
    {
        // The pool is remembered so that Clear returns the card to the one it came from. Call this
        // only while the slot has no card, or the earlier one is never given back.
        _home = _pools!(CharacterData!);
        CardDisplay = _home.Take(sceneObject).Get<UpgradableCardDisplay>()!;
        CardDisplay.placement.Stretch();
        CardDisplay.asInCollection = true;
        CardDisplay.onClick += HandleCardPressed;
        CardDisplay.Setup(CharacterData!, CardProgressDisplayMode.PROGRESS_BAR);
    }

    void HandleCardPressed(CardDisplayBase card) => _onPress?.Invoke(CharacterData!);

    public void Clear()
    {
        if (CardDisplay is not { isAlive: true } card)
            return;
        CardDisplay = null;
        // Must happen before the card goes back, or a press on it in its next slot would also
        // reach this one.
        card.onClick -= HandleCardPressed;
        card.Cleanup();
        _home!.Give(card.sceneObject);
    }
}
