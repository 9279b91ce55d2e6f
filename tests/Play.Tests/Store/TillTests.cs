using System.IO;

namespace Gildenrow.Tests.Store;

public sealed class TillTests : WholeGame
{
    [Fact]
    public void The_till_gives_daze_coins_once_and_for_good()
    {
        PlayFirstStart();
        PlayUntil(() => !Preloader.instance.Exists());
        var before = UserData.current!.dazeVodaz;
        ScreenManager.instance.ShowScreen(ScreenID.Store);
        Play(1);
        var pack = ScreenManager.instance.storeScreen!.GetDazeVodazCard(1)!.Get<PurchasableHardCurrencyDisplay>()!;
        Assert.Equal("$4.49", pack.sceneObject.Find("buy/price")!.Get<Text>()!.text);
        Assert.Equal("−9%", pack.sceneObject.Find("badge/badge-text")!.Get<Text>()!.text);
        pack.OnCardPressed();
        pack.OnCardPressed();
        PlayUntil(static () => ScreenManager.instance.GetDialog<PurchaseSuccessfulDialog>() != null);
        Assert.Equal(before + 500, UserData.current.dazeVodaz);
        Assert.Equal(before, UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.DazeVodaz));
        Press("collect");
        PlayUntil(() => UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.DazeVodaz) == before + 500);
        Close();

        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(before + 500, UserData.current!.dazeVodaz);
    }

    [Fact]
    public void What_was_bought_is_on_the_disk_before_the_clock_moves_on()
    {
        PlayFirstStart();
        PlayUntil(() => !Preloader.instance.Exists());
        var street = UserData.current!.currentUserDataProgress!;
        street.liquors = 77;
        UserDataService.instance.TryPurchaseStoreCard(street.businesses[0]);
        Assert.Equal(72, street.liquors);
        var file = folder + "localPermanentProgressionStore.json";
        StepUntil(() => File.Exists(file) && File.ReadAllText(file) is var saved && saved.Contains("\"liquors\":72") && saved.Contains("\"cardPurchases\":[{"));
    }
}
