namespace Gildenrow;

/// <summary>Knows the id under which advertisers would recognise the device.</summary>
public interface IAdvertisingIds
{
    /// <summary>Answers exactly once; with the empty text when there is no id.</summary>
    void Fetch(Action<string> onAnswer);
}
