namespace Gildenrow;

/// <summary>A key of the query, and what it sets off when it stands at one of its positions.</summary>
public sealed class DeeplinkURLData
{
    public string name = "", arg = "";
    public UserData.Content compatibleMode = UserData.Content.Both;
    public List<int> compatibleQueryPosition = [0];
    public List<DeeplinkAction> actions = [];
}
