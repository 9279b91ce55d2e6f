/*
 * Names the easing curves, whose numeric order is the index into Easings.Curves, so both must
 * change together.
 */
namespace Gildenrow.Engine;

public enum Easing
{
    Linear, SineIn, SineOut, SineInOut, QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut, BackIn, BackOut, BackInOut, ElasticOut, BounceOut, Hold
}
