namespace Gildenrow;

/// <summary>The characters that stand beside a business.</summary>
public class BusinessAssociatedCharactersMapping(AbstractBusinessData business, List<CharacterData> characters)
{
    public readonly AbstractBusinessData business = business;
    public readonly List<CharacterData> characters = characters;
}
