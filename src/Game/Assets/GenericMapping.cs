namespace Gildenrow;

/// <summary>Balance data together with the skin that dresses it.</summary>
public class GenericMapping<TSkin, TData>(TSkin skin, TData balance)
{
    public readonly TSkin skin = skin;
    public readonly TData balance = balance;
}
