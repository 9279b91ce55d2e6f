using System.ComponentModel;

namespace Gildenrow;

/// <summary>A saved object that tells of its changes. They carry the saved key, not the name of the property.</summary>
public abstract class ObservedObject : GSObject, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    public void InvokePropertyChanged(string key) => PropertyChanged?.Invoke(this, new(key));

    /// <returns>Whether the value differs from what was stored.</returns>
    protected bool SetPropertyAndNotify<T>(T value, string key)
    {
        if (!SetProperty(value, key))
            return false;

        InvokePropertyChanged(key);
        return true;
    }

    protected T State<T>(string key) where T : GSObject, new() => GetProperty(() => new T(), key);
}
