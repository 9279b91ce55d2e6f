/*
 * List and pairing types for businesses, most of which only fix the type arguments of a generic
 * base. BusinessDataSortedList keeps references in authored order and resolves them on demand.
 */
namespace Gildenrow;

/// <summary>The businesses of a content in the order of the street.</summary>
public class BusinessDataSortedList : PreloadableDataList<AssetReferenceBusinessData, BusinessData>
{
    List<AssetReferenceBusinessData> _businessData = [];

    /// <summary>
    /// A new list at each read, without null assets, so an index here may differ from one in
    /// GetAssetReferenceList.
    /// </summary>
    public List<BusinessData> businessData => _businessData.Select(reference => reference.asset).OfType<BusinessData>().ToList();

    public override List<AssetReferenceBusinessData> GetAssetReferenceList() => _businessData;
    public override int GetSublistCount() => 5;
}

public class BusinessAssetReferenceDataList : AssetReferenceDataList<AssetReferenceBusinessData, BusinessData>;

/// <summary>
/// A business is also an IBusinessSkin, so two swapped businesses would still compile: the skin
/// goes first.
/// </summary>
public class BusinessMapping(IBusinessSkin skin, AbstractBusinessData balance)
    : GenericMapping<IBusinessSkin, AbstractBusinessData>(skin, balance);

/// <summary>Who stands beside a business.</summary>
public class BusinessAssociatedCharactersMapping(AbstractBusinessData business, List<CharacterData> characters)
{
    public readonly AbstractBusinessData business = business;
    public readonly List<CharacterData> characters = characters;
}
