/*
 * Holds a list order, which is Ascending unless set because that is the enum's zero value.
 */
namespace Gildenrow;

public sealed class StoreIAPSettings : Settings
{
    public enum ListOrders { Ascending, Descending }

    public ListOrders _listOrder;

    public ListOrders ListOrder => _listOrder;
}
