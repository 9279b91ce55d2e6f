namespace Gildenrow;

// The stories that are due in this street. OwedStories tells them.
public sealed partial class UserProgressData
{
    const string OwedStoriesKey = "owedStories", OlderGoalKey = "goalOfOwedStory", OlderIntroductionKey = "owesIntroduction";

    public IEnumerable<string> owedStories => GetEnumerableForListProperty<string>(OwedStoriesKey);

    public bool IsOwed(string story) => ListPropertyContains(story, OwedStoriesKey);

    public void Owe(string story)
    {
        if (!IsOwed(story))
            AddItemToListProperty(story, OwedStoriesKey);
    }

    public void MarkTold(string story)
    {
        if (IsOwed(story))
            RemoveItemFromListProperty(story, OwedStoriesKey);
    }

    void ForgetStories()
    {
        ClearListProperty(OwedStoriesKey);
        TakeOlderNotes();
    }

    /// <summary>Older builds noted a goal's number and a yes for the introduction instead of the stories' names.</summary>
    public (int goal, bool isIntroduction) TakeOlderNotes()
    {
        var notes = (GetProperty(0, OlderGoalKey), GetProperty(false, OlderIntroductionKey));
        if (notes != default)
        {
            SetProperty(0, OlderGoalKey);
            SetProperty(false, OlderIntroductionKey);
        }
        return notes;
    }
}
