/*
 * Lists the offers of an OffersPage and carries out what a pressed one asks for. Show must come
 * first, as it sets the page that nearly everything else reads. Refresh rebuilds the rows whenever
 * the page's list changes or an errand is finished. A press claims a done offer, runs a news or
 * newsreel errand here, or leaves for the town, and _isBusy blocks further presses until it has
 * ended.
 */
using Kind = Gildenrow.OfferwallSdkEvent.Kind;

namespace Gildenrow;

/// <summary>The offers page as the player sees it.</summary>
public sealed class OffersPageDialog : DialogBase
{
    SceneObject _list = null!, _sale = null!;
    Text _saleTime = null!;
    Template _rowTemplate = null!;
    OffersPage? _page;
    /// <summary>
    /// Set by a press and cleared by every ending that keeps the dialog open; a new ending must
    /// clear it too, or the rows stop reacting.
    /// </summary>
    bool _isBusy;

    public void Show(OffersPage page)
    {
        _page = page;
        page.onOffersChanged += Refresh;
        Refresh();
        StartRoutine(CountDownSale());
    }

    protected override void OnDestroyed() => _page?.onOffersChanged -= Refresh;

    void Refresh()
    {
        if (!isAlive)
            return;
        // The sale banner is a child of the same list and must survive. The array is needed
        // because destroying rows changes the children.
        foreach (var old in _list.children.Where(child => child != _sale).ToArray())
            old.Destroy();
        foreach (var offer in _page!.offers.Where(static offer => offer.isListed))
        {
            // What the player has seen done stays so.
            if (offer is { isDone: true, isClaimed: false })
                offer.MarkDone();
            Stage.Create<OffersPageRow>(_rowTemplate, _list).Show(offer, () => HandleOfferPressed(offer));
        }
        ShowSale();
    }

    IEnumerator CountDownSale()
    {
        while (true)
        {
            yield return new WaitSeconds(1);
            // Compared with the state after ShowSale, so the list is requested once when the sale
            // runs out, not every second after it.
            var wasOn = _sale.activeSelf;
            ShowSale();
            if (wasOn && !_sale.activeSelf)
                _page!.RequestContent();
        }
    }

    void ShowSale()
    {
        // A page without a sale has the default date, which leaves a negative time and hides the
        // banner.
        var left = _page!.saleEnd - TimerService.instance!.utcNow;
        _sale.SetActive(left > TimeSpan.Zero);
        if (left > TimeSpan.Zero)
            _saleTime.text = FormattingUtilities.GetMediumFormattedFriendlyTime(left);
    }

    void HandleOfferPressed(PageOffer offer)
    {
        if (_isBusy)
            return;
        _isBusy = true;
        _page!.Raise(Kind.Click);
        if (offer.isDone)
            _page.Complete(offer, () => _isBusy = false, ShowNoConnection);
        else if (offer.kind == PageOffer.News)
            ShowNews(offer);
        else if (offer.kind == PageOffer.Newsreel)
            StartNewsreel(offer);
        else
            GoTo(offer.kind == PageOffer.People ? ScreenID.Character : ScreenID.Map, offer.business);
    }

    void ShowNews(PageOffer offer)
    {
        var news = NewsService.instance;
        news.GetNews(() => news.ShowNewsDialog(OpenNewsSource.manual, () => Finish(offer)), ShowNoConnection);
    }

    void StartNewsreel(PageOffer offer)
    {
        _page!.Raise(Kind.VideoStart);
        AudioController.instance.PauseAudio();
        PlayNewsreel(offer, 1);
    }

    /// <summary>
    /// Plays the films one after another, up to offer.number: with 3, Newsreel1, Newsreel2 and
    /// Newsreel3. A film that can't start or isn't watched ends the chain unrewarded, and the next
    /// press begins again at 1. The audio stays paused between films.
    /// </summary>
    void PlayNewsreel(PageOffer offer, int film)
    {
        if (!Projector.instance.TryPlay("Newsreel" + film, isRewarded: true, HandleEnded))
            HandleEnded(false);

        void HandleEnded(bool isWatched)
        {
            if (isWatched && film < offer.number)
            {
                PlayNewsreel(offer, film + 1);
                return;
            }
            AudioController.instance.UnPauseAudio();
            _isBusy = false;
            if (!isWatched)
                return;
            _page!.Raise(Kind.VideoComplete);
            Finish(offer);
        }
    }

    /// <summary>
    /// An errand has no progress in the game to count, so the stored mark alone takes it from 0/1
    /// to 1/1. The server isn't told yet, hence the refresh by hand; the next press claims it.
    /// </summary>
    void Finish(PageOffer errand)
    {
        _isBusy = false;
        errand.MarkDone();
        Refresh();
    }

    // What the offers ask for is done in town, also when the page was opened at the fair.
    void GoTo(ScreenID screen, string business)
    {
        ScreenManager.instance.ForceCloseAllDialog();
        var isOpen = !AdSources.isInEvent && DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(screen);
        ScreenManager.instance.ShowScreen(isOpen ? screen : ScreenID.Map);
        var shop = DataManager.instance.allPermanentBusinessesData.Find(data => data.name == business);
        ScreenManager.instance.mapScreen?.ScrollToBusiness(shop);
        EventController.instance.UnloadEvent();
    }

    void ShowNoConnection()
    {
        _isBusy = false;
        OfferwallInfoDialog.Open(OfferwallInfoDialog.ContentType.NotConnected);
    }
}
