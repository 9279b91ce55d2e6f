/*
 * Keeps each user id as the subject of a recorded call.
 */
namespace Gildenrow;

public sealed class LocalCrashStatistics : CallRecorder, ICrashStatistics
{
    public void SetUserId(string userId) => Record(userId);
}
