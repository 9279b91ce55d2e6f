namespace Gildenrow;

/// <summary>The moments at which consent to tracking may be asked for.</summary>
public struct TriggerEvents
{
    public bool loading, preAd, postAd;
}
