namespace Gildenrow;

/// <summary>Lets the player open what the store has sold.</summary>
public sealed class SoldCrateController : IViewController
{
    public void Initialize() => CrateOpener.onSold += Show;
    public void Reset() => CrateOpener.onSold -= Show;

    static void Show(CrateData crate, double idleCurrency, List<CrateItemDataBase> rewards) =>
        ScreenManager.instance.ShowCrateDialog(idleCurrency, rewards, crate, "Store", crate.name, "");
}
