namespace Gildenrow;

/// <summary>What is due when: by due time, and for one due time in the order it came.</summary>
sealed class TimerSchedule<T> where T : TimedRequest
{
    // Dates compare by their ticks, whatever clock they are kept in.
    readonly SortedList<DateTime, List<T>> _registeredEvents = [];

    // Every cycle empties one list and needs another.
    readonly Stack<List<T>> _spareLists = [];

    public bool isEmpty => _registeredEvents.Count == 0;
    public DateTime earliest => isEmpty ? DateTime.MaxValue : _registeredEvents.GetKeyAtIndex(0);

    public void Add(T request)
    {
        if (!_registeredEvents.TryGetValue(request.scheduledTime, out var requests))
            _registeredEvents.Add(request.scheduledTime, requests = _spareLists.TryPop(out var spare) ? spare : []);
        requests.Add(request);
    }

    public bool Contains(T request) => _registeredEvents.TryGetValue(request.scheduledTime, out var requests) && requests.Contains(request);

    public bool Remove(T request)
    {
        if (!_registeredEvents.TryGetValue(request.scheduledTime, out var requests) || !requests.Remove(request))
            return false;
        if (requests.Count > 0)
            return true;
        _registeredEvents.Remove(request.scheduledTime);
        _spareLists.Push(requests);
        return true;
    }

    public void CopyTo(List<T> target)
    {
        foreach (var requests in _registeredEvents.Values)
            target.AddRange(requests);
    }

    /// <summary>Moves every request on to that time, and takes note of those that are due.</summary>
    public void CollectReady(List<T> ready, DateTime now)
    {
        for (var i = 0; i < _registeredEvents.Count; i++)
        {
            foreach (var request in _registeredEvents.GetValueAtIndex(i))
            {
                request.Evaluate(now);
                if (request.eventReady)
                    ready.Add(request);
            }
        }
    }

    public void Clear() => _registeredEvents.Clear();
}
