/*
 * Tells the callback of a load by which of two ways the save came.
 */
namespace Gildenrow;

public enum LoadMethod { GAME_SERVICE, DEVICE }
