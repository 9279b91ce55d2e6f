/*
 * Tells error callbacks why fetching or collecting a present failed.
 */
namespace Gildenrow;

public enum LoginRewardServiceError { FailedDownload, FailedParsingJson, InvalidToken, FailedSave, FeatureDisabled }
