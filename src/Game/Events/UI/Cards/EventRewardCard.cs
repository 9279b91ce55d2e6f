namespace Gildenrow;

/// <summary>The reward of one milestone: grey and locked before it is reached, ticked after.</summary>
public abstract class EventRewardCard : Component
{
    EventRewardTile _tile = null!;

    public bool IsLocked { get; private set; }

    protected EventRewardTile tile => _tile;

    /// <summary>A kind of item that has no card is left out.</summary>
    public static void Create(CrateItemDataBase? item, SceneObject container, bool isReached)
    {
        if (item != null && EventUISettings.main.GetRewardCardTemplate(item.GetType()) is { } template)
            Stage.Create(template, container).Get<EventRewardCard>()?.Initialize(item, !isReached, isReached);
    }

    public void Initialize(CrateItemDataBase item, bool showLock, bool showCheck)
    {
        IsLocked = showLock;
        _tile.SetInfoIconVisibility(false);
        OnInitialize(item);
        _tile.ShowMarks(showLock, showCheck);
    }

    /// <summary>An item of another kind leaves the card as it was authored.</summary>
    protected abstract void OnInitialize(CrateItemDataBase item);
}
