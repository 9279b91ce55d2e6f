namespace Gildenrow;

// The main game's definitions are their own skins, the event's wear what its theme gives them.
public partial class DataManager
{
    void RegisterMainGameViewData()
    {
        foreach (var character in allPermanentCharactersData)
            Register(character, character);
        foreach (var costume in allPermanentCostumesData)
            Register(costume, costume);
        foreach (var business in allPermanentBusinessesData)
            Register(business, business);
    }

    void RegisterEventViewData(ScheduledEventData scheduledEvent)
    {
        foreach (var mapping in EventSkinUtils.GetCharacterMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetCostumeMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetBusinessMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetSeasonMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetAssociatedCharacters(scheduledEvent))
            _associatedCharacters.Add(mapping.business, mapping.characters);
    }

    // Removes first: a skin that was asked for during loading has registered the data as its own skin.
    void Register(object data, IViewData? view)
    {
        _viewDataManager.RemoveViewData(data);
        _viewDataManager.RegisterViewData(data, view);
    }
}
