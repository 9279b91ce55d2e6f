namespace Gildenrow;

/// <summary>Asks before something is bought.</summary>
public interface IConfirmPurchaseDialog : ISalesDialog
{
    /// <summary>What is for sale.</summary>
    object? data { get; }
    Button? buyButton { get; }
    SceneObject? buyButtonObject { get; }
    bool CompareData(object? other);
}
