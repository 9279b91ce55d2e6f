/*
 * Lists five confirmations to choose from; an unset value means AutomateBusiness.
 */
namespace Gildenrow;

public enum ActionableConfirmDialogs { AutomateBusiness, StoreLiquorBuy, StoreTrunkBuy, UpgradeBusinessAutomation, StoreTimeSkipBuy }
