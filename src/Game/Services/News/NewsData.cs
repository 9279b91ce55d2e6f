using System.Globalization;

namespace Gildenrow;

/// <summary>One piece of the Gazette.</summary>
/// <param name="imageUrl">A web address, or a picture of the game by its name.</param>
public sealed record NewsData(int id, bool forceView, int fromSeason, string title, string text, string imageUrl,
    string buttonText, string buttonUrl)
{
    public static List<NewsData> ParseNews(JsonData reply) =>
        reply.ContainsKey("news") && reply["news"].isArray ? [.. reply["news"].elements.Select(Parse)] : [];

    static NewsData Parse(JsonData item) => new(
        int.Parse(item["newsId"].ToString(), CultureInfo.InvariantCulture), (bool)item["forceView"],
        item.ContainsKey("fromSeason") ? (int)item["fromSeason"] : 0, item.ContainsKey("title") ? (string)item["title"] : "",
        (string)item["body"], (string)item["imageUrl"], (string)item["urlText"], (string)item["url"]);
}
