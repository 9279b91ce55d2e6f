/*
 * Lists four things to press on the map; unset means AddCustomerButton.
 */
namespace Gildenrow;

public enum MapButtons { AddCustomerButton, BuyBusinessButton, AutomateBusinessButton, CollectBubble }
