using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Content;

/// <summary>The projector's films: one for every shop, from its words, its houses and its keeper.</summary>
sealed partial class TableAssets
{
    const string FilmsFile = "films.json";

    readonly JsonNode _films;

    // Town and fair add theirs to the same programme.
    void MakeFilms()
    {
        var programme = Asset("FilmProgramme", "Films", FilmsFile, Setting.Town.bundle)
            .Set("promises", _films.At(FilmsFile, "promises").DeepClone());
        if (programme.Get("films") is not JsonArray films)
            programme.Set("films", films = []);
        foreach (var row in _tables["businesses"])
        {
            var shop = row["dataName"];
            var film = new Draft("Film", FilmsFile).Set("shop", shop)
                .Set("name", (string?)_names.At("names.json", _setting.businesses, shop, "name"))
                .Set("backdrop", _tables.isFair ? "winter-top" : "street-top").Set("icon", "icon-" + shop)
                .Set("smallHouse", $"building-{shop}-1").Set("grandHouse", $"building-{shop}-{DrawnHouses}")
                .Set("keeper", row.Words("associatedCharacters").FirstOrDefault());
            films.Add(Record(_films.At(FilmsFile, "films", shop).AsObject(), film).fields);
        }
    }
}
