namespace Gildenrow;

/// <summary>Bends the way from 0 to 1. Given as a function or by the name of one; straight when not given.</summary>
public readonly struct Easer(Func<float, float> curve)
{
    public float Evaluate(float t) => curve == null ? t : curve(t);

    public static implicit operator Easer(EaseType type) => Ease.FromType(type);
}
