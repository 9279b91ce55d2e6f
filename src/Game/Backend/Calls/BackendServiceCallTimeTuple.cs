/*
 * Holds the retry count, time limits and pause of a route, which GetServiceCallTimes unpacks,
 * using only the first time limit.
 */
namespace Gildenrow;

/// <summary>How often and how long a route is tried.</summary>
public sealed class BackendServiceCallTimeTuple
{
    int _maxRetries;
    List<float> _timeoutSeconds = [];
    float _secondsBetweenRetries;

    public BackendServiceCallTimeTuple() { }

    /// <summary>
    /// Keeps the given list itself, so later changes to it show here.
    /// </summary>
    public BackendServiceCallTimeTuple(int maxRetries, List<float> timeoutSeconds, float secondsBetweenRetries) =>
        (_maxRetries, _timeoutSeconds, _secondsBetweenRetries) = (maxRetries, timeoutSeconds, secondsBetweenRetries);

    public int maxRetries => _maxRetries;
    public IReadOnlyList<float> timeoutSeconds => _timeoutSeconds;
    public float secondsBetweenRetries => _secondsBetweenRetries;
}
