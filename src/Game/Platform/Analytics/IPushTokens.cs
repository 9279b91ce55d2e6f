namespace Gildenrow;

/// <summary>Tells the address under which pushes reach this device.</summary>
public interface IPushTokens
{
    System.Threading.Tasks.Task<string> GetTokenAsync();
}
