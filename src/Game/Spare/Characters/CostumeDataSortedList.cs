/*
 * Keeps costume references in order and resolves them on request.
 */
namespace Gildenrow;

public class CostumeDataSortedList : PreloadableDataList<AssetReferenceCostumeData, CostumeData>
{
    List<AssetReferenceCostumeData> _costumeData = [];

    /// <summary>
    /// A missing asset stays as null, so positions match the references.
    /// </summary>
    public List<CostumeData?> costumeData => _costumeData.Select(reference => reference.asset).ToList();

    public override List<AssetReferenceCostumeData> GetAssetReferenceList() => _costumeData;
    public override int GetSublistCount() => 6;
}
