namespace Gildenrow;

/// <summary>Cards, shards or money on a small dialog of their own.</summary>
public sealed class CardLoginRewardPresentation(IProgressData reward, double quantity) : IRewardPresentation
{
    public bool IsSafeToPlayAnywhere() => true;

    public void Play(Action? onComplete) => ScreenManager.instance.ShowDialogAsync<CardRewardDialog>("CardRewardDialog", true, false, dialog =>
    {
        dialog.Initialize(reward, quantity);
        dialog.onClosed += _ => onComplete?.Invoke();
    }, onNotShown: onComplete);
}

/// <summary>Somebody's or something's first moment, played at once and not behind what waits.</summary>
public sealed class RevealLoginRewardPresentation(Action<ScreenManager, Action?> reveal, bool isSafeToPlayAnywhere) : IRewardPresentation
{
    public bool IsSafeToPlayAnywhere() => isSafeToPlayAnywhere;

    public void Play(Action? onComplete)
    {
        var sequences = SequenceService.instance;
        var wasDelayed = sequences.delaySequence;
        sequences.delaySequence = true;
        try
        {
            reveal(ScreenManager.instance, onComplete);
        }
        finally
        {
            sequences.delaySequence = wasDelayed;
        }
    }
}
