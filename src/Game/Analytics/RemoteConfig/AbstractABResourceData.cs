/*
 * Fixes the resource id at construction and leaves reading the values to GetResource in the
 * derived class.
 */
namespace Gildenrow;

public abstract class AbstractABResourceData<T>(string format, params object[] arguments) where T : ABResource
{
    /// <summary>
    /// The invariant culture keeps the id the same whatever the device's language.
    /// </summary>
    public string resourceId { get; } = string.Format(System.Globalization.CultureInfo.InvariantCulture, format, arguments);

    public abstract T GetResource();
}
