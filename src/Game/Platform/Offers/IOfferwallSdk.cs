namespace Gildenrow;

/// <summary>What the game needs of an offerwall's provider. Answers are events of a later frame, and grant nothing.</summary>
public interface IOfferwallSdk
{
    event Action<OfferwallSdkEvent>? onEvent;

    bool isConnected { get; }
    bool hasUserConsent { get; set; }
    string userId { get; set; }

    /// <param name="sdkKey">None connects again with the last one.</param>
    void Connect(string? sdkKey = null);

    IOfferwallPlacement? CreatePlacement(string placementName);

    void ShowDefaultEarnedCurrencyAlert();
}
