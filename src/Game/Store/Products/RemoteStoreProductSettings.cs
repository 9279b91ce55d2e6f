namespace Gildenrow;

/// <summary>Fetches the server's catalogue, once a process. After a failure it may be asked for again.</summary>
public sealed class RemoteStoreProductSettings : SingletonStateMachine<RemoteStoreProductSettings.State, RemoteStoreProductSettings>
{
    const string Tag = "[RemoteStoreProductSettings] ";

    public enum State { Default, Initializing, ProductsReceived, ErrorRetrievingProducts }

    /// <summary>None unless it was received.</summary>
    public RemoteStoreConfig? config { get; private set; }

    /// <summary>Also after a failure: most of what the store sells is authored, and needs no catalogue.</summary>
    public bool isAnswered { get; private set; }
    public bool hasRetrievedProductsSuccessfully => currentState == State.ProductsReceived;

    /// <summary>Does nothing while a request is under way.</summary>
    public void Initialize()
    {
        if (hasRetrievedProductsSuccessfully)
            throw new InvalidOperationException(Tag + "Attempting to initialize settings after initialization has already completed.");
        SetState(State.Initializing);
    }

    /// <summary>A reset of the game ends a request that is under way, without an answer.</summary>
    public void ForgetUnansweredRequest()
    {
        if (currentState == State.Initializing)
            SetState(State.Default);
    }

    protected override void EnterState(State state)
    {
        base.EnterState(state);
        isAnswered |= state is State.ProductsReceived or State.ErrorRetrievingProducts;
        if (state == State.Initializing)
            BackendServiceCallManager.instance.GetRemoteStoreProductSettings(Read, error =>
                Fail($"There was an error trying to fetch remote product catalogue from backend \n{error.type} {error.errorDescription}"));
    }

    void Read(JsonData reply)
    {
        try
        {
            config = RemoteStoreProductsJsonParser.Parse(reply);
        }
        catch (FormatException unreadable)
        {
            Fail(unreadable.Message);
            return;
        }
        SetState(State.ProductsReceived);
    }

    void Fail(string reason)
    {
        SetState(State.ErrorRetrievingProducts);
        Log.Error(Tag + reason);
    }
}
