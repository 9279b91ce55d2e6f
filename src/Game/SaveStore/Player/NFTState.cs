namespace Gildenrow;

/// <summary>A registration that older saves may carry; nothing reads it, it only stays saved.</summary>
public sealed class NFTState : GSObject
{
    public bool isRegistered { get => GetProperty(false, "isRegistered"); set => SetProperty(value, "isRegistered"); }
    public double registrationTimestamp
    {
        get => GetProperty(0.0, "registrationTimestamp");
        set => SetProperty(value, "registrationTimestamp");
    }
    public string email { get => GetProperty("", "email"); set => SetProperty(value, "email"); }
    public int dismissCount { get => GetProperty(0, "dismissCount"); set => SetProperty(value, "dismissCount"); }
}
