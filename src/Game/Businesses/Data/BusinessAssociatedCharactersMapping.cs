namespace Gildenrow;

/// <summary>Who stands beside a business.</summary>
public class BusinessAssociatedCharactersMapping(AbstractBusinessData business, List<CharacterData> characters)
{
    public readonly AbstractBusinessData business = business;
    public readonly List<CharacterData> characters = characters;
}
