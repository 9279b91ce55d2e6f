namespace Gildenrow;

/// <summary>A reward and the content that it is for.</summary>
public sealed record ContentReward(CrateItemDataBase crateItemData, UserData.Content contentMode);

public interface ICrateContent
{
    CrateItemDataBase[] contents { get; }
}

public sealed record CrateContent(CrateItemDataBase[] contents) : ICrateContent;
