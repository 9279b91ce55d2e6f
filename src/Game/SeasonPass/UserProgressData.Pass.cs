namespace Gildenrow;

// The last passes that ended. A wrong date may have ended them too early: then they go on where they were.
public sealed partial class UserProgressData
{
    const string EndedPasses = "endedPasses";
    const int EndedPassesKept = 3;

    public void PutPassAway()
    {
        var ended = new SeasonPassStatusRepo();
        seasonPassStatus.MoveTo(ended);
        if (!ended.IsDefault())
            AddItemToListProperty(ended, EndedPasses);
        if (GetListProperty<SeasonPassStatusRepo>(EndedPasses).Count > EndedPassesKept)
            RemoveItemAtIndexFromListProperty(0, EndedPasses);
    }

    public void BeginPass(string id)
    {
        if (GetListProperty<SeasonPassStatusRepo>(EndedPasses).Find(pass => pass.challengeId == id) is { } ended)
        {
            RemoveItemFromListProperty(ended, EndedPasses);
            ended.MoveTo(seasonPassStatus);
        }
        seasonPassStatus.challengeId = id;
    }
}
