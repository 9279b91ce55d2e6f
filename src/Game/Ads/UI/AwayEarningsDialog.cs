namespace Gildenrow;

/// <summary>How long the player was away, and what the street earned meanwhile. The cash is the player's already.</summary>
public abstract class AwayEarningsDialog : DialogBase
{
    const float CountingSeconds = 0.6f;

    Text _titleText = null!, _youWereGoneText = null!, _youEarnedText = null!, _whileYouWereAwayText = null!;
    Text _awayTimeText = null!, _cashAmountText = null!;

    /// <summary>They fly to the purse when the dialog closes, unless somebody has taken them.</summary>
    public AwayEarnings? earnings { get; set; }

    protected void Fill(string title, string youWereGone, string youEarned, string whileYouWereAway, TimeSpan awayTime, double awayCash)
    {
        _titleText.text = title;
        _youWereGoneText.text = youWereGone;
        _youEarnedText.text = youEarned;
        _whileYouWereAwayText.text = whileYouWereAway;
        _awayTimeText.text = UserData.current?.currentUserDataProgress is { lastActiveTime: var last } && last != DateTime.MinValue
            ? FormattingUtilities.GetFormattedAwayTime(awayTime) : "";
        Tween.Value(0, 1, CountingSeconds, part => _cashAmountText.text = FormattingUtilities.GetFormattedNumber(awayCash * part), this);
        UISounds.Play(sounds => sounds.popupOpen);
    }

    public void Confirm()
    {
        UISounds.Play(sounds => sounds.cashCollect);
        Close();
    }

    public override void OnClosed(DialogBase dialog)
    {
        earnings?.FlyToPurse();
        earnings = null;
        base.OnClosed(dialog);
    }
}
