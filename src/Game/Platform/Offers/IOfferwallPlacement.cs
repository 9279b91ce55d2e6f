/*
 * Content is requested first and shown later; OffersPage ignores ShowContent until isContentReady
 * holds.
 */
namespace Gildenrow;

/// <summary>One wall of offers.</summary>
public interface IOfferwallPlacement
{
    string placementName { get; }
    bool isContentAvailable { get; }
    bool isContentReady { get; }

    void RequestContent();
    void ShowContent();
}
