/*
 * Adds the keys of the attribution and engagement platforms to the credentials. The engagement
 * platform has one pair for each environment, and a build that is neither production nor stage
 * gets the development pair.
 */
namespace Gildenrow;

public sealed partial class CredentialsInfo
{
    public int swrveAppId, swrveAppIdStage, swrveAppIdDev;
    public string swrveAPIKey = "", swrveAPIKeyStage = "", swrveAPIKeyDev = "";
    public string singularAPIKey = "", singularAPISecret = "";

    /// <summary>The engagement platform's pair for this build's environment.</summary>
    public (int appId, string apiKey) swrveCredentials =>
        PlatformUtility.isProd ? (swrveAppId, swrveAPIKey)
        : PlatformUtility.isStage ? (swrveAppIdStage, swrveAPIKeyStage)
        : (swrveAppIdDev, swrveAPIKeyDev);
}
