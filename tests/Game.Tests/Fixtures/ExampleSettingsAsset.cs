namespace Gildenrow.Tests;

/// <summary>The smallest asset that has something to author.</summary>
public class ExampleSettingsAsset : DataAsset
{
    public int x;
    public List<int> listY = [];
}
