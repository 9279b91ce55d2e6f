/*
 * Picks the dialog's form: Purchase makes the offer, Info describes a subscription already owned.
 */
namespace Gildenrow;

public enum SubscriptionDialogStructure { Purchase, Info }
