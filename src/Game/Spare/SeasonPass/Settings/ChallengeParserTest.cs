namespace Gildenrow;

/// <summary>For developers: tells whether a written pass can be read.</summary>
public sealed class ChallengeParserTest : Component
{
    public TextAsset? json;

    public void Test()
    {
        if (new SeasonPassParser().Parse(json?.text ?? "{}") != null)
            Log.Info("Parsed successfully!");
    }
}
