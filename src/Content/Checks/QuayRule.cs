/*
 * Builds each template that has a main character panel, collects the keys of its slots, and
 * compares them with the keys that the map configurations ask for. The first key without a slot is
 * thrown as a fault of the map settings.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Every character that the map's settings put on the quay needs a slot there, or it would never be seen.</summary>
static class QuayRule
{
    public const string File = "MapSettings.asset";

    public static void Check(IReadOnlyCollection<Asset> assets)
    {
        var places = new HashSet<string>();
        // Slots exist only once a template is built. Inactive ones count too, and the keys of all
        // such templates go into one set.
        foreach (var quay in assets.OfType<Template>().Where(static template => template.Has(typeof(MainCharacterPanel))))
            TemplateCheck.Build(quay, made =>
                places.UnionWith(made.GetAllInChildren<MapCharacterSlot>(includeInactive: true).Select(static slot => slot.GetSlotKey())));
        // The automated traveller's key stands outside the list of characters, so it is added for
        // each quay.
        var wanted = assets.OfType<MapConfigurationData>().Select(static map => map.mapPanelMappings)
            .SelectMany(static quay => quay.characters.Select(static person => person.key).Append(quay.automatedBusinessTravelerKey));
        if (wanted.Except(places).FirstOrDefault() is { } missing)
            throw new ContentException(File, "_mapPanelMappings", $"the quay has no place \"{missing}\".");
    }
}
