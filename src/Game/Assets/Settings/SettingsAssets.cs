/*
 * Data assets that only hold settings and hand them out through getters. CoreConfigurationData
 * reaches the crate factories through CoreTemplateFactories.
 */
namespace Gildenrow;

/// <summary>The two factories that build the cards of trunks and offers.</summary>
public class CoreTemplateFactories : DataAsset
{
    AssetReferenceCrateTemplateFactory _crateCardFactory = new();
    AssetReferenceCrateStackTemplateFactory _crateCardStackFactory = new();

    /// <summary>
    /// Resolved on each read; null means that the factory asset isn't there, and the caller has to
    /// check.
    /// </summary>
    public CrateTemplateFactory? crateCardFactory => _crateCardFactory.asset;
    public CrateStackTemplateFactory? crateCardStackFactory => _crateCardStackFactory.asset;
}

/// <summary>Names the template of every dialog.</summary>
public class DialogConfigurationData : DataAsset
{
    AssetReferenceTemplate[] _assetReferenceDialogs = [];

    /// <summary>
    /// Returns the array itself, so callers should only read it.
    /// </summary>
    public AssetReferenceTemplate[] assetReferenceDialogs => _assetReferenceDialogs;
}

public class AppleSignInConfigurationData : DataAsset
{
    /// <summary>
    /// On unless the data says otherwise.
    /// </summary>
    bool _appleSignInEnabled = true;
    string _signInWithAppleButtonText = "";
    string _signedInWithAppleButtonText = "";

    public bool AppleSignInEnabled => _appleSignInEnabled;
    public string SignInWithAppleButtonText => _signInWithAppleButtonText;
    public string SignedInWithAppleButtonText => _signedInWithAppleButtonText;
}

public class ProductToolsSettings : Component;
