namespace Gildenrow;

/// <summary>A trunk so rich that every face on it may be new.</summary>
public sealed class EpicTrunkCard : TrunkCard
{
    protected override bool SkipsLocked(int place) => false;
}
