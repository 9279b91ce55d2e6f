/*
 * Lets a caller have a button enabled without knowing the implementing type.
 */
namespace Gildenrow;

public interface IEnableButtonAfterAnimation
{
    void EnableButton();
}
