/*
 * Simulates in-app purchases with a price list, a ledger of transactions and sheets that ask the
 * player. Initialize has to succeed first, because it sets the price list, ledger and listener
 * that purchases rely on. A purchase passes the refusal check and the sheet, is written to the
 * ledger by Sell, and only then goes to the listener through Report. It is confirmed at once if
 * the listener answers Complete, otherwise by a later ConfirmPendingPurchase. Receipts on the
 * products are derived from the ledger and refreshed after it changes.
 */
using System.IO;

namespace Gildenrow;

/// <summary>The till's stand-in. It asks on the sheet and keeps a book as a platform would, and takes no money.</summary>
public sealed partial class PlayTill : ITill
{
    readonly List<TillProduct> _products = [];
    TillPriceList _prices = null!;
    TillLedger _ledger = null!;
    ITillListener _listener = null!;

    /// <summary>While set, every purchase fails for this reason.</summary>
    public PurchaseFailureReason? failsWith { get; set; }
    public bool failsToStart { get; set; }
    public bool reportsTwice { get; set; }

    /// <summary>A purchase is written down, but reported only at the next start.</summary>
    public bool hangs { get; set; }

    public IReadOnlyList<TillProduct> products => _products;

    static JsonData words => Sheet.Words("sheet-till");

    public TillProduct? WithID(string productId) => _products.Find(product => product.id == productId);

    public void Initialize(ITillListener listener, IEnumerable<ProductDefinition> definitions) => LateAnswer.InNextFrame(() =>
    {
        if (Start() is { } obstacle)
        {
            listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable, obstacle);
            return;
        }
        // Report needs the listener, and OnInitialized may look at the products, so both are in
        // place before the listener is called.
        _listener = listener;
        Register(definitions);
        listener.OnInitialized(this);
        ReportAll(transaction => !transaction.isConfirmed);
    });

    public void FetchAdditionalProducts(IEnumerable<ProductDefinition> definitions, Action onFetched) => LateAnswer.InNextFrame(() =>
    {
        Register(definitions);
        onFetched();
    });

    public void InitiatePurchase(TillProduct product) => LateAnswer.InNextFrame(() =>
    {
        if (ReasonToRefuse(product) is { } reason)
            Fail(product, reason);
        else
            Ask(product);
    });

    public void ConfirmPendingPurchase(PurchaseEventArgs purchase)
    {
        _ledger.Confirm(purchase.transactionID);
        UpdateReceipts();
    }

    public void RestoreTransactions(Action<bool> onRestored) => LateAnswer.InNextFrame(() =>
    {
        // Read before reporting, because a consumable that the listener completes leaves the
        // ledger. With one such open purchase, asking afterwards would answer false.
        var hasAny = _ledger.transactions.Any();
        ReportAll(_ => true);
        onRestored(hasAny);
    });

    public void ClearTransactionLog()
    {
        // There is no ledger before the first successful start.
        _ledger?.Clear();
        UpdateReceipts();
    }

    /// <returns>What keeps the till from starting, if anything does.</returns>
    string? Start()
    {
        if (failsToStart)
            return "The play till is set to fail.";
        if (Resources.Load<TillPriceList>(nameof(TillPriceList)) is not { } prices)
            return "The play till has no price list.";
        // Opening the ledger can throw. The pair is assigned only after both values exist, so a
        // failed start leaves the earlier price list and ledger in place.
        try
        {
            (_prices, _ledger) = (prices, new TillLedger());
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure.Message;
        }
    }

    void Register(IEnumerable<ProductDefinition> definitions)
    {
        // An id that is already known keeps its existing product object, even if the new
        // definition has another type.
        foreach (var definition in definitions)
            if (WithID(definition.id) == null)
                _products.Add(Describe(definition, isRegistered: true));
        UpdateReceipts();
    }

    /// <summary>
    /// A product missing from the price list is still made, but without title, price or
    /// availability from here. An unregistered one gets its listed details and stays unavailable.
    /// </summary>
    TillProduct Describe(ProductDefinition definition, bool isRegistered) =>
        _prices.entries.Find(entry => entry.id == definition.id) is not { } listed ? new(definition) : new(definition)
        {
            localizedTitle = listed.goods,
            localizedPrice = (decimal)listed.price,
            localizedPriceString = listed.priceText,
            isoCurrencyCode = listed.isoCurrencyCode,
            availableToPurchase = isRegistered,
        };

    void UpdateReceipts()
    {
        foreach (var product in _products)
            product.hasReceipt = _ledger.transactions.Any(transaction => transaction.productId == product.id);
    }

    PurchaseFailureReason? ReasonToRefuse(TillProduct product)
    {
        if (failsWith != null)
            return failsWith;
        if (!product.availableToPurchase)
            return PurchaseFailureReason.ProductUnavailable;
        // A confirmed consumable has left the ledger, so it can be bought again, as can a
        // subscription past its end. What is still listed blocks the sale: unconfirmed as pending,
        // confirmed as a duplicate.
        if (_ledger.transactions.FirstOrDefault(transaction => transaction.productId == product.id) is not { } earlier)
            return null;
        return earlier.isConfirmed ? PurchaseFailureReason.DuplicateTransaction : PurchaseFailureReason.ExistingPurchasePending;
    }

    void Sell(TillProduct product)
    {
        // Null means that the ledger couldn't be written, so no purchase is reported.
        if (_ledger.Open(product) is not { } transaction)
        {
            Fail(product, PurchaseFailureReason.Unknown);
            return;
        }
        UpdateReceipts();
        // The transaction stays unconfirmed in the ledger, which is why the next Initialize
        // reports it.
        if (hangs)
            return;
        Report(transaction);
        // Repeats the same transaction id, even if the first report was already confirmed.
        if (reportsTwice)
            LateAnswer.InNextFrame(() => Report(transaction));
    }

    void ReportAll(Func<TillLedger.Transaction, bool> isWanted)
    {
        foreach (var transaction in _ledger.transactions.Where(isWanted).ToArray())
            Report(transaction);
    }

    // Also reports products that this start didn't register, such as one bought in another country or at another price.
    void Report(TillLedger.Transaction transaction)
    {
        var product = WithID(transaction.productId) ?? Describe(new(transaction.productId, transaction.type), isRegistered: false);
        var purchase = new PurchaseEventArgs(product, transaction.id, transaction.token);
        // A pending purchase stays unconfirmed and comes back at the next Initialize until the
        // game confirms it.
        if (_listener.ProcessPurchase(purchase) == PurchaseProcessingResult.Complete)
            ConfirmPendingPurchase(purchase);
    }

    void Fail(TillProduct product, PurchaseFailureReason reason)
    {
        // A cancelling player has just closed a sheet and gets no second one. For other reasons
        // the listener hears only once the failure sheet is closed.
        if (reason == PurchaseFailureReason.UserCancelled)
            _listener.OnPurchaseFailed(product, reason);
        else
            Sheet.Show(new(Word("title"), (string)words["failures"][reason.ToString()],
                no: new(Word("close"), _ => _listener.OnPurchaseFailed(product, reason))));
    }

    void Ask(TillProduct product) => Sheet.Show(new(Word("title"),
        $"{product.localizedTitle}\n{product.localizedPriceString}\n\n{Word("note")}",
        no: new(Word("cancel"), _ => Fail(product, PurchaseFailureReason.UserCancelled)))
    {
        buttons = [new(Word("buy"), _ => Sell(product))],
    });

    static string Word(string key) => (string)words[key];
}
