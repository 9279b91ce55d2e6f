namespace Gildenrow;

/// <summary>The attribution platform's object in the scene. It is started once and outlives a reset, with the tracker beside it.</summary>
public sealed class SingularSDK : Component
{
    public string apiKey = "", apiSecret = "";
    public bool enableLogging = true;

    public bool isStarted { get; private set; }

    public void InitializeSingularSDK()
    {
        SingularService.platform.Initialize(apiKey, apiSecret, enableLogging);
        isStarted = true;
    }

    protected override void OnCreated() => sceneObject.KeepAcrossScenes();
}
