namespace Gildenrow;

/// <summary>Makes the card of a reward.</summary>
public class CrateTemplateFactory : CardFactory<CrateItemDataBase>
{
    [Seam("no card")]
    public override SceneObject? GenerateCard(CrateItemDataBase data) => null;

    [Seam("no card")]
    public override SceneObject? GenerateCard(CrateItemDataBase data, SceneObject? parent) => null;
}

/// <summary>Makes the card of a reward with its amount.</summary>
public class CrateStackTemplateFactory : CardFactory<CrateItemDataBase>
{
    [Seam("no card")]
    public override SceneObject? GenerateCard(CrateItemDataBase data) => null;

    [Seam("no card")]
    public override SceneObject? GenerateCard(CrateItemDataBase data, SceneObject? parent) => null;
}
