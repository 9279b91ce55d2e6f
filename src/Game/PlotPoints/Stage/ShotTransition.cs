/*
 * Chooses how a shot is reached: at once, eased, or by curve.
 */
namespace Gildenrow;

public enum ShotTransition { Cut, Pan, Custom }
