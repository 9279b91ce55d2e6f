/*
 * Offers the banner queue as a service: title and description go to the scene's
 * ItemPresentationController, which decides when they are shown.
 */
namespace Gildenrow;

public sealed class PresentationService : ServiceBase
{
    public static PresentationService instance => InScene<PresentationService>.instance;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(PresentationService));
        base.Initialize();
    }

    public void TriggerManualPresentation(string title, string description) =>
        ItemPresentationController.instance.AddPresentation(title, description);
}
