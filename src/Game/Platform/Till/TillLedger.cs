using System.IO;
using System.Text.Json;

namespace Gildenrow;

/// <summary>The play till's own book of transactions. It is no part of the save and outlives a reset.</summary>
public sealed class TillLedger
{
    static readonly JsonSerializerOptions Strict = new()
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    readonly string _file = Path.Combine(Machine.dataFolder, "till.json");
    List<Transaction> _transactions;

    public TillLedger() => _transactions = Read();

    public sealed record Transaction(string id, string token, string productId, IAPProductType type, DateTime time, bool isConfirmed,
        DateTime? endsAt = null);

    /// <summary>Oldest first. A consumable leaves the book when it is confirmed, a cancelled subscription at its end.</summary>
    public IReadOnlyList<Transaction> transactions => _transactions.FindAll(transaction => !(transaction.endsAt <= Clock.utcNow));

    /// <summary>None if it can't be written down: then nothing was bought.</summary>
    public Transaction? Open(TillProduct product)
    {
        // A GUID, because clock and seeded random numbers repeat in a replayed game, and the save would take the id for a granted one.
        var transaction = new Transaction($"PLAY-{Guid.NewGuid():N}", $"{Guid.NewGuid():N}", product.id, product.type, Clock.utcNow, false);
        return TryWrite([.. _transactions, transaction]) ? transaction : null;
    }

    public void Confirm(string id) => TryWrite([.. _transactions
        .Where(transaction => transaction.id != id || transaction.type != IAPProductType.Consumable)
        .Select(transaction => transaction.id == id ? transaction with { isConfirmed = true } : transaction)]);

    public void End(string id, DateTime date) =>
        TryWrite(_transactions.ConvertAll(transaction => transaction.id == id ? transaction with { endsAt = date } : transaction));

    public void Clear() => TryWrite([]);

    bool TryWrite(List<Transaction> transactions)
    {
        try
        {
            SafeFile.Write(_file, JsonSerializer.SerializeToUtf8Bytes(transactions, Strict));
            _transactions = transactions;
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The till can't write {_file}: {failure.Message}");
            return false;
        }
    }

    // A file that can't be opened throws: starting without it would overwrite what is paid for.
    List<Transaction> Read()
    {
        if (!File.Exists(_file))
            return [];
        try
        {
            var read = JsonSerializer.Deserialize<List<Transaction>>(File.ReadAllBytes(_file), Strict);
            return read != null && read.TrueForAll(transaction => transaction != null) ? read : throw new JsonException("It holds a null.");
        }
        catch (JsonException damage)
        {
            Log.Warning($"{_file} is damaged and is set aside: {damage.Message}");
            File.Move(_file, _file + SafeFile.Damaged, overwrite: true);
            return [];
        }
    }
}
