namespace Gildenrow;

/// <summary>Waits, over a change of scenes too, for the device's advertising id.</summary>
public sealed class PlayerIDReceiver : Component
{
    const string Tag = "#Player ID# ";

    protected override void OnCreated() => sceneObject.KeepAcrossScenes();

    public void AdvertisingIDCallback(string adID)
    {
        Log.Info(Tag + "Callback Ad ID");
        PlayerID.SetAdvertisementID(adID);
        Log.Info(Tag + "Self destroying");
        sceneObject.Destroy();
    }
}
