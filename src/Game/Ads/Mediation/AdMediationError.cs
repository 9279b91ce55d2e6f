using System.Globalization;

namespace Gildenrow;

/// <summary>Why an ad didn't load or show. The default value means "no error". Code and description make two errors equal.</summary>
public record struct AdMediationError
{
    const string ERROR_STRING_FORMAT_SOURCE = "{0}: {1}";
    const int OwnErrorCode = -1;

    string? _description;
    int _errorCode;
    AdSdkError? _errorInfo;

    /// <summary>An error of the game's own.</summary>
    public AdMediationError(string description) => (_description, _errorCode) = (description, OwnErrorCode);

    public AdMediationError(AdSdkError errorInfo) =>
        (_description, _errorCode, _errorInfo) = (errorInfo.message, errorInfo.code, errorInfo);

    public readonly string description => _description ?? "";
    public readonly int errorCode => _errorCode;
    public readonly AdSdkError? errorInfo => _errorInfo;

    public readonly bool Equals(AdMediationError other) => errorCode == other.errorCode && description == other.description;

    public override readonly int GetHashCode() => HashCode.Combine(errorCode, description);

    public override readonly string ToString() =>
        string.Format(CultureInfo.InvariantCulture, ERROR_STRING_FORMAT_SOURCE, errorCode, description);
}
