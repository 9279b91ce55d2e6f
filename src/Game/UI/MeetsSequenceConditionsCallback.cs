/*
 * The shape of a check without arguments that answers whether a sequence's conditions are met.
 */
namespace Gildenrow;

public delegate bool MeetsSequenceConditionsCallback();
