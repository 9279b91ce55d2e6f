/*
 * Decides whether a business may be automated in a season and at what price, from authored limits
 * and the current user's progress. The rule is either a character at a level or, without a
 * required character, the business itself at a level; canPurchaseAutoCollect adds the price to
 * that. Other assets are held by reference: Preload fetches those that have a path, and Unload
 * lets go of the same three.
 */
namespace Gildenrow;

/// <summary>A business in one season: its milestones, and what automation costs and asks for.</summary>
public class ActiveBusinessData : DataAsset
{
    AssetReferenceBusinessData _businessDataAssetReference = new();
    List<BusinessData.Breakpoint> _breakpoints = [];
    AssetReferenceCrateData _breakpointCrateDataAssetReference = new();
    bool _canAutoCollect;
    int _autoCollectMinimumGoal;
    EconomyEquation? _autoCollectCost;
    int _requiredBusinessLevel;
    AssetReferenceCharacterData _requiredCharacterAssetReference = new();
    int _requiredCharacterLevel;
    LocalizableString _requirementText = new();

    public BusinessData? businessData => _businessDataAssetReference.asset;
    public List<BusinessData.Breakpoint> breakpoints => _breakpoints;
    public CrateData? breakpointCrateData => _breakpointCrateDataAssetReference.asset;
    public bool canAutoCollect => _canAutoCollect;
    public int autoCollectMinimumGoal => _autoCollectMinimumGoal;
    public EconomyEquation? autoCollectCost => _autoCollectCost;
    /// <summary>
    /// Without a cost formula the price is 0.
    /// </summary>
    public double autoCollectPrice => _autoCollectCost?.EvaluatePrice() ?? 0;
    public int requiredBusinessLevel => _requiredBusinessLevel;
    /// <summary>
    /// Null means that no character is asked for, which makes the requirement check go by the
    /// business's level instead.
    /// </summary>
    public CharacterData? requiredCharacter =>
        _requiredCharacterAssetReference.IsAssetPathAssigned || _requiredCharacterAssetReference.IsAssetLoaded
            ? _requiredCharacterAssetReference.asset : null;
    public int requiredCharacterLevel => _requiredCharacterLevel;
    public LocalizableString requirementText => _requirementText;

    public bool doesMeetAutoCollectRequirements
    {
        get
        {
            var user = UserData.current;
            // A minimum goal of 0 or less sets no limit. With a minimum of 3, goal 2 fails and
            // goal 3 passes.
            if (!_canAutoCollect || user == null || _autoCollectMinimumGoal > 0 && user.goal < _autoCollectMinimumGoal)
                return false;
            // A required character settles the answer alone: the business's own level is then not
            // looked at. A character the player has no record of fails.
            if (requiredCharacter is { } character)
                return user.GetUpgradeableFromData(UpgradeableType.Character, character) is Character owned
                    && owned.level >= _requiredCharacterLevel;
            // The business has to be built and purchased as well; its level alone is not enough.
            return user.GetUpgradeableFromData(UpgradeableType.Business, businessData)
                is Business { isBuilt: true, purchased: true } business && business.level >= _requiredBusinessLevel;
        }
    }

    /// <summary>
    /// The requirements must come first: they are false without a user, which is what allows the
    /// read of idleCurrency after them. Having exactly the price is enough.
    /// </summary>
    public bool canPurchaseAutoCollect =>
        doesMeetAutoCollectRequirements && UserData.current!.idleCurrency >= autoCollectPrice;

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    public void Unload()
    {
        _businessDataAssetReference.Unload();
        _breakpointCrateDataAssetReference.Unload();
        _requiredCharacterAssetReference.Unload();
    }

    /// <summary>
    /// The references load one after another, and one without a path is skipped.
    /// </summary>
    IEnumerator PreloadRoutine()
    {
        if (_businessDataAssetReference.IsAssetPathAssigned)
            yield return _businessDataAssetReference.LoadAsyncRoutine();
        if (_breakpointCrateDataAssetReference.IsAssetPathAssigned)
            yield return _breakpointCrateDataAssetReference.LoadAsyncRoutine();
        if (_requiredCharacterAssetReference.IsAssetPathAssigned)
            yield return _requiredCharacterAssetReference.LoadAsyncRoutine();
    }
}
