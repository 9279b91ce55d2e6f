namespace Gildenrow;

/// <summary>The platform's own count of crashes, beside the game's reports.</summary>
public interface ICrashStatistics
{
    void SetUserId(string userId);
}
