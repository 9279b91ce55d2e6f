/*
 * Looks up a clip's length by name, with 0 for a null animator.
 */
namespace Quenmark.Core;

public static class RuntimeAnimatorExtensions
{
    public static float GetClipLength(this Animator? animator, string clipName) => animator?.ClipLength(clipName) ?? 0;
}
