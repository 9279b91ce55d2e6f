namespace Gildenrow;

/// <summary>Links that begin with the scheme lead to that content.</summary>
public sealed class DeeplinkSchemeData
{
    public string name = "", scheme = "";
    public UserData.Content category;
}
