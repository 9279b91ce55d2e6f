namespace Gildenrow;

/// <summary>What the server says to one question. A routine yields it and then finds the reply or the error.</summary>
public sealed class SettingsAnswer : IWait
{
    /// <param name="complaint">Begins the error's line in the log.</param>
    public SettingsAnswer(Action<Action<JsonData>, Action<BackendError>> ask, string complaint) =>
        ask(received => (reply, isOver) = (received, true), failure =>
        {
            Log.Error($"{complaint}{failure.type} {failure.errorDescription}");
            (error, isOver) = (failure, true);
        });

    public bool isOver { get; private set; }
    public JsonData? reply { get; private set; }
    public BackendError? error { get; private set; }
}
