namespace Gildenrow;

/// <summary>Dresses an object for the content that it is shown in, or hides it there.</summary>
public sealed class ContentSpecificEnabler : Component
{
    [Seam("stays as it is")]
    public void SetContextAndUpdateState(UserData.Content contentMode) { }
}
