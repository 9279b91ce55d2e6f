namespace Gildenrow;

/// <summary>A desktop has no advertising id. The answer comes all the same: the loading screen waits for it.</summary>
public sealed class AdvertisingIds : IAdvertisingIds
{
    public static IAdvertisingIds current { get; set; } = new AdvertisingIds();

    public void Fetch(Action<string> onAnswer) => ThreadUtility.QueueOnMainThread(() => onAnswer(""));
}
