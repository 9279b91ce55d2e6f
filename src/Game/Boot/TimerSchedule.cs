namespace Gildenrow;

/// <summary>What is due when: by due time, and for one due time in the order it came.</summary>
sealed class TimerSchedule<T> where T : class
{
    // Dates compare by their ticks, whatever clock they are kept in.
    readonly SortedList<DateTime, List<T>> _registeredEvents = [];

    public bool isEmpty => _registeredEvents.Count == 0;
    public DateTime earliest => isEmpty ? DateTime.MaxValue : _registeredEvents.GetKeyAtIndex(0);

    public void Add(DateTime due, T request)
    {
        if (!_registeredEvents.TryGetValue(due, out var requests))
            _registeredEvents.Add(due, requests = []);
        requests.Add(request);
    }

    public bool Remove(DateTime due, T request)
    {
        if (!_registeredEvents.TryGetValue(due, out var requests) || !requests.Remove(request))
            return false;
        if (requests.Count == 0)
            _registeredEvents.Remove(due);
        return true;
    }

    public void CopyTo(List<T> target)
    {
        foreach (var requests in _registeredEvents.Values)
            target.AddRange(requests);
    }

    public void CollectReady(List<T> ready, Func<T, bool> isReady)
    {
        foreach (var requests in _registeredEvents.Values)
        {
            foreach (var request in requests)
            {
                if (isReady(request))
                    ready.Add(request);
            }
        }
    }

    public void Clear() => _registeredEvents.Clear();
}
