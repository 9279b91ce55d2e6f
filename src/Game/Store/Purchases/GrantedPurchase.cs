namespace Gildenrow;

/// <summary>A transaction of the till whose goods are in this save. The server reads these too.</summary>
public sealed class GrantedPurchase : GSObject
{
    public string transactionID { get => GetProperty("", "transactionID"); set => SetProperty(value, "transactionID"); }
    public string productId { get => GetProperty("", "productId"); set => SetProperty(value, "productId"); }
    public DateTime timeUtc { get => GetProperty(DateTime.MinValue, "timeUtc"); set => SetProperty(value, "timeUtc"); }
}
