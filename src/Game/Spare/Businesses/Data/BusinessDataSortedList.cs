namespace Gildenrow;

/// <summary>The businesses of a content in the order of the street.</summary>
public class BusinessDataSortedList : PreloadableDataList<AssetReferenceBusinessData, BusinessData>
{
    List<AssetReferenceBusinessData> _businessData = [];

    public List<BusinessData> businessData => _businessData.Select(reference => reference.asset).OfType<BusinessData>().ToList();

    public override List<AssetReferenceBusinessData> GetAssetReferenceList() => _businessData;
    public override int GetSublistCount() => 5;
}
