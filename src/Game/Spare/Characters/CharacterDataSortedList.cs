/*
 * Keeps character references in their authored order and resolves them to assets on request.
 */
namespace Gildenrow;

public class CharacterDataSortedList : PreloadableDataList<AssetReferenceAbstractCharacterData, AbstractCharacterData>
{
    List<AssetReferenceAbstractCharacterData> _abstractCharacterDatas = [];

    /// <summary>
    /// Builds a new list on each read; a reference without an asset stays as null.
    /// </summary>
    public List<AbstractCharacterData?> abstractCharacterDatas => _abstractCharacterDatas.Select(reference => reference.asset).ToList();

    public override List<AssetReferenceAbstractCharacterData> GetAssetReferenceList() => _abstractCharacterDatas;
    public override int GetSublistCount() => 6;
}
