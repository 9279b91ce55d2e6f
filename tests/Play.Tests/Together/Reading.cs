using System.Globalization;
using System.Text.RegularExpressions;

namespace Gildenrow.Tests.Together;

/// <summary>Reads the screen as a player does: by its words, numbers and pictures.</summary>
public static class Reading
{
    public static string Words(string path) => Helper.OnScreen(path).Last().Get<Text>()!.text;

    public static double Number(string path) => NumberOn(Helper.OnScreen(path).Last());

    /// <summary>A card or a slot with a picture of coins or cider and an amount. Any other is worth nothing.</summary>
    public static Money Worth(SceneObject card)
    {
        bool Shows(string picture) => card.GetAllInChildren<Image>().Any(image => image.sprite?.name.StartsWith(picture) == true);
        return Shows("daze-coin") ? new(coins: NumberOn(card)) : Shows("cider") ? new(cider: NumberOn(card)) : new();
    }

    static double NumberOn(SceneObject thing) => thing.GetAllInChildren<Text>()
        .Select(static text => Regex.Match(text.text, @"\d[\d,]*")).Where(static found => found.Success)
        .Select(static found => double.Parse(found.Value, CultureInfo.InvariantCulture)).First();
}
