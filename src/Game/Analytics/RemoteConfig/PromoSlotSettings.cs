namespace Gildenrow;

/// <summary>The slots for promotions at the map's edge. While it is off, the core configuration's values count.</summary>
public sealed class PromoSlotSettings : Settings
{
    [Serialised] int _promoSlotCount = 1;
    [Serialised] float _promoSlotSpace = 0, _promoSlotMoveAnimationDuration = 1;

    public int PromoSlotCount => _promoSlotCount = Math.Max(_promoSlotCount, 1);
    public float PromoSlotSpace => _promoSlotSpace;
    public float PromoSlotMoveAnimationDuration => _promoSlotMoveAnimationDuration = Math.Max(_promoSlotMoveAnimationDuration, 0);
}
