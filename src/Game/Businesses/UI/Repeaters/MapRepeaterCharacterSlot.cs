/*
 * Ties a character slot on the map to the RepeaterPieces over it. Setup, costumes and cleanup pass
 * from the slot to the pieces, which answer in turn for the timer, the button and readiness. Their
 * onChanged comes back out as RefreshNotification for the map's notifier.
 */
namespace Gildenrow;

/// <summary>A place beside the street for a repeater.</summary>
public class MapRepeaterCharacterSlot : MapCharacterSlot, IMapCharacterNotifier, IRepeaterSlot
{
    protected RepeaterPieces _pieces = null!;

    public event Action? RefreshNotification;

    public SceneObject SlotObject => sceneObject;
    public Placement? RepeaterTimerContainer => _pieces.RepeaterTimerContainer;
    public MapItemTimer? RepeaterTimer => _pieces.RepeaterTimer;
    public Button? CollectButton => _pieces.CollectButton;
    protected virtual RepeaterPlace place => RepeaterPlace.Slot;

    public override void Setup(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler)
    {
        base.Setup(characterData, isAutomatedBusinessTraveler);
        if (characterData is not RepeaterData repeater)
            return;
        RegisterMapNotifier(this);
        // Removing first leaves a single subscription when Setup runs twice. It has to stand
        // before the pieces' Setup, which already raises onChanged.
        _pieces.onChanged -= RefreshNotifier;
        _pieces.onChanged += RefreshNotifier;
        _pieces.Setup(repeater, place);
    }

    public override void Cleanup()
    {
        _pieces.onChanged -= RefreshNotifier;
        _pieces.Cleanup();
        UnregisterMapNotifier(this);
        base.Cleanup();
    }

    void RefreshNotifier() => RefreshNotification?.Invoke();

    protected override void HandleCostumeAdded(SceneObject costumeVisual) => _pieces.HandleCostumeAdded(costumeVisual);

    public bool ShouldShowNotification() => _pieces.IsReady();

    /// <summary>
    /// Puts the capsule back even when the repeater is ready; the next UpdateVisibility decides
    /// afresh.
    /// </summary>
    public void ForceShowRepeaterTimer() => _pieces.ShowCollectButton(false);
}
