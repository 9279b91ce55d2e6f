namespace Gildenrow;

/// <summary>A product that cards and packs call by a name of its own.</summary>
public interface IStoreProduct : IProduct
{
    string productReferenceName { get; }
}
