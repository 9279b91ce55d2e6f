/*
 * Keeps the offer from Setup and passes a press on through OnUnlock; awarding the unlock and
 * closing are left to the listener.
 */
namespace Gildenrow;

/// <summary>Offers somebody whose shards are complete.</summary>
public class UnlockReadyDialog : DialogBase
{
    public event Action? OnUnlock;

    public AbstractCharacterUnlockShardReward? shardReward { get; private set; }

    [Seam("remembers the offer, shows nothing")]
    public void Setup(AbstractCharacterUnlockShardReward shardReward) => this.shardReward = shardReward;

    public void HandleUnlockPressed() => OnUnlock?.Invoke();
}
