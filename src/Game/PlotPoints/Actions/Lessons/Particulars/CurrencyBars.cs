/*
 * Offers three currency bars singly or, through All, together; unset means IdleCurrencyBar.
 */
namespace Gildenrow;

public enum CurrencyBars { IdleCurrencyBar, SoftCurrencyBar, HardCurrencyBar, All }
