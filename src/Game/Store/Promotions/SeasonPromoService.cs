/*
 * Splits the season's offers in each backend reply in two: those whose trigger is already met are
 * returned as available, the rest wait in untriggeredPromos. Between replies, a finished building,
 * a completed goal or an event milestone moves the first matching offer from the waiting list to
 * the available ones, and OnPromosUpdated passes the change on. The businesses have a subscription
 * set of their own, because it is emptied and refilled with each reply while the other
 * subscriptions stay.
 */
namespace Gildenrow;

/// <summary>The offers of the season or the fair. Each waits unseen until its trigger happens.</summary>
public sealed class SeasonPromoService : PromoService
{
    readonly EventSubscriptions _businesses = new();

    public List<SeasonPromo> untriggeredPromos { get; } = [];

    protected override PromoController controller => SeasonPromoController.instance;

    public bool IsSeasonalPromoActive() => GetActivePromo() is SeasonPromo;

    public override void ClearPromos()
    {
        base.ClearPromos();
        untriggeredPromos.Clear();
    }

    protected override void FetchData(Action<JsonData> onReply, Action onError)
    {
        // The permanent town asks under the fixed name "MainGame" with the player's season index;
        // other content asks under its own ID with index 0.
        var (contentId, seasonIndex) = UserDataService.instance.contentMode == UserData.Content.Permanent
            ? ("MainGame", UserData.current!.seasonIndex) : (UserDataService.instance.GetContentID(), 0);
        BackendServiceCallManager.instance.GetSeasonPromo(contentId, seasonIndex, reply => onReply(reply), _ => onError());
    }

    protected override List<Promo> ReadAvailable(JsonData reply)
    {
        var progress = UserData.current!.currentUserDataProgress!;
        // No generated promos counts as an empty list, and a lookup gives an empty sequence for a
        // missing key, so neither half needs a check below.
        var byTrigger = (PromoGenerator.GenerateSeasonPromos(reply) ?? []).ToLookup(promo => promo.IsTriggerCriteriaMet(progress));
        untriggeredPromos.Clear();
        untriggeredPromos.AddRange(byTrigger[false].Where(promo => promo.HasValidPrice()));
        // Each season has shops of its own, so they are watched anew with each reply.
        _businesses.EndAll();
        foreach (var business in progress.businesses)
            _businesses.Add(business, it => it.onBusinessBuilt += HandleBusinessBuilt, it => it.onBusinessBuilt -= HandleBusinessBuilt);
        // A met trigger isn't enough: a promo must still be running or be at its last chance.
        return [.. byTrigger[true].Where(promo => promo.IsActive() || IsAtLastChance(promo))];
    }

    // The slot may notice the end a moment later than a reply.
    bool IsAtLastChance(SeasonPromo promo) => promo.isLastChance
        || promo.state == PromoRepoState.ACTIVATED && promo.IsExpired() && _availablePromos.Contains(promo);

    protected override void SubscribeToEvents()
    {
        base.SubscribeToEvents();
        var player = UserDataService.instance;
        subscriptions.Add(GoalService.current, it => it.onGoalCompleted += HandleGoal, it => it.onGoalCompleted -= HandleGoal);
        subscriptions.Add(player, it => it.onAscensionFinished += StartAfresh, it => it.onAscensionFinished -= StartAfresh);
        subscriptions.Add(player,
            it => it.onEventMilestoneCompleted += HandleMilestone, it => it.onEventMilestoneCompleted -= HandleMilestone);
    }

    protected override void OnDestroyed()
    {
        _businesses.EndAll();
        base.OnDestroyed();
    }

    void HandleBusinessBuilt(Business business) => OfferFirst(promo => promo.MatchesTriggerCriteria(business));
    void HandleGoal(Goal goal) => OfferFirst(promo => promo.MatchesTriggerCriteria(goal));
    void HandleMilestone(int milestoneIndex) => OfferFirst(promo => promo.MatchesTriggerCriteria(milestoneIndex));

    // Offers only the first match; other promos with the same trigger come with the next reply.
    void OfferFirst(Predicate<SeasonPromo> matches)
    {
        if (untriggeredPromos.Find(matches) is not { } promo || promo.IsExpired())
            return;
        // Moved before the update is raised, so that listeners never find the promo in both lists.
        untriggeredPromos.Remove(promo);
        _availablePromos.Add(promo);
        OnPromosUpdated();
    }
}
