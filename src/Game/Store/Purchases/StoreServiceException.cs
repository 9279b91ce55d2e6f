namespace Gildenrow;

/// <summary>Why a purchase came to nothing.</summary>
public sealed class StoreServiceException(PurchaseError purchaseError) : Exception
{
    public PurchaseError purchaseError { get; } = purchaseError;
}
