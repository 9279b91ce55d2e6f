namespace Gildenrow;

/// <summary>The store card of an epic crate, on which every hint may be a locked character.</summary>
public sealed class EpicTrunkCard : TrunkCard
{
    protected override bool SkipsLocked(int place) => false;
}
