namespace Gildenrow;

/// <summary>Currency that is stored already but still flies to its bar: added to the balance for display only.</summary>
public sealed class CurrencyOffset(UserData.Currency currencyType, UserData.Content contentMode, double amount, int groupId)
{
    public const int NO_GROUP_ID = -1;
    public const int MIN_GROUP_ID = 0;
    public const int MAX_GROUP_ID = 65536;

    public UserData.Currency currencyType { get; } = currencyType;
    public UserData.Content contentMode { get; } = contentMode;
    public int groupId { get; } = groupId;
    public double amount { get; private set; } = Whole(currencyType, amount);

    public void AddAmount(double amount) => this.amount += Whole(currencyType, amount);

    static double Whole(UserData.Currency currencyType, double amount) =>
        CurrencyKind.Find(currencyType) is { isWhole: true } ? Math.Truncate(amount) : amount;
}
