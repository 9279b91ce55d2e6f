/*
 * Lists three screens to choose from; an unset value means BusinessUpgradeScreen.
 */
namespace Gildenrow;

public enum ActionableCloseButtonScreens { BusinessUpgradeScreen, StoreScreen, CharacterScreen }
