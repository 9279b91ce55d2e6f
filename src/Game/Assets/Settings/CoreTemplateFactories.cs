namespace Gildenrow;

/// <summary>The two factories that build the cards of trunks and offers.</summary>
public class CoreTemplateFactories : DataAsset
{
    AssetReferenceCrateTemplateFactory _crateCardFactory = new();
    AssetReferenceCrateStackTemplateFactory _crateCardStackFactory = new();

    public CrateTemplateFactory? crateCardFactory => _crateCardFactory.asset;
    public CrateStackTemplateFactory? crateCardStackFactory => _crateCardStackFactory.asset;
}
