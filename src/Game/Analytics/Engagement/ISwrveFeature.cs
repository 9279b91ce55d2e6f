namespace Gildenrow;

/// <summary>A service that has a say in how the engagement platform starts.</summary>
public interface ISwrveFeature
{
    void UpdateSwrveConfig(SwrveConfig config);
}
