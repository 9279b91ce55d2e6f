namespace Gildenrow;

/// <summary>The bonus on all payouts that an ad brings for a while. Town and event have one each.</summary>
public sealed class AdBonusData : DataAsset
{
    const string TimerId = "ACTIVATE AD BONUS", NotificationName = "VideoAd";

    EconomyVariable? _adBonus = null;
    EconomyModifier? _adBonusModifier = null;
    LocalizableString _adBonusDisplay = new();
    TimerService.TimerEventRequest? _timerRequest;

    public UserData.Content contentMode { get; set; }
    public EconomyVariable? adBonus => _adBonus;
    public EconomyModifier? adBonusModifier => _adBonusModifier;
    public LocalizableString adBonusDisplay => _adBonusDisplay;

    static TimerService clock => TimerService.instance!;
    static DateTime savedEnd => UserData.current?.currentUserDataProgress?.adBonusEndTimeUtc ?? DateTime.MinValue;

    public bool IsBonusActive() => _timerRequest is { eventReady: false };

    public TimerService.TimerEventRequest? GetTimerRequest() => _timerRequest;

    public EconomyModifier? GetBonusModifier() => _adBonusModifier;

    /// <summary>The multiplier, whether the bonus runs or not.</summary>
    public double GetBaseBonusValue() => _adBonus?.baseValue.storedValue ?? 1;

    /// <summary>Of the current content's bonus. Negative while an end that has passed is still saved.</summary>
    public TimeSpan GetRemainingTime() => savedEnd == DateTime.MinValue ? TimeSpan.Zero : savedEnd - clock.utcNow;

    public double GetBonusDuration() => GetRemainingTime().TotalSeconds;

    public string GetBonusText() => _adBonusModifier?.FormatString(_adBonus?.Evaluate() ?? 1) ?? "";

    /// <summary>Switches the bonus on until the current content's saved end.</summary>
    public void ActivateAdBonus()
    {
        if (_adBonusModifier is { isActive: false })
            _adBonusModifier.Activate();
        ArmTimer();
        if (UserData.current?.notificationState is { permissionRequested: true })
            LocalNotificationService.current?.ScheduleNotification(NotificationName, Math.Round(GetBonusDuration()));
        Announce();
    }

    /// <summary>Ends the bonus of this asset's own content, which need not be the current one.</summary>
    public void DeactivateAdBonus()
    {
        _adBonusModifier?.Deactivate();
        TimerService.instance?.CancelTrigger(_timerRequest);
        _timerRequest = null;
        if (UserData.current?.GetUserProgressDataFromContent(contentMode) is not { } progress)
            return;
        progress.EndAdBonus(TimerService.instance?.utcNow ?? Clock.utcNow);
        Announce();
    }

    /// <summary>A developer's way to let time pass.</summary>
    public void AdBonusSimulateTime(int seconds)
    {
        if (savedEnd == DateTime.MinValue)
            return;
        UserData.current!.adBonusEndTimeUtc = savedEnd.AddSeconds(-seconds);
        if (_timerRequest != null)
            ArmTimer();
    }

    void ArmTimer() => clock.Arm(ref _timerRequest, TimerId, savedEnd, DeactivateAdBonus);

    void Announce()
    {
        if (UserDataService.current is not { } service)
            return;
        // The sum per second is kept, not computed when asked: it would hold the old multiplier until the next purchase.
        if (service.contentMode == contentMode && UserData.current is { currentUserDataProgress: not null } player)
            player.CalculateIdleCurrencyPerSecond();
        service.HandleGlobalBonusChanged();
    }
}
