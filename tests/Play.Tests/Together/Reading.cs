using System.Globalization;
using System.Text.RegularExpressions;

namespace Gildenrow.Tests.Together;

/// <summary>Reads the screen as a player does: by its words, numbers and pictures.</summary>
public static class Reading
{
    public static string Words(string path) => Helper.OnScreen(path).Last().Get<Text>()!.text;

    public static double Number(string path) => NumberIn(Words(path));

    /// <summary>A card or a slot with a picture of coins or cider and an amount. Any other is worth nothing.</summary>
    public static Money Worth(SceneObject card)
    {
        bool Shows(string picture) => card.GetAllInChildren<Image>().Any(image => image.sprite?.name.StartsWith(picture) == true);
        double Amount() => NumberIn(card.GetAllInChildren<Text>().First(static text => text.text.Any(char.IsDigit)).text);
        return Shows("daze-coin") ? new(coins: Amount()) : Shows("cider") ? new(cider: Amount()) : new();
    }

    static double NumberIn(string words) => double.Parse(Regex.Match(words, @"\d[\d,]*").Value, CultureInfo.InvariantCulture);
}
