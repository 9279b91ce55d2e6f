namespace Gildenrow;

public partial class DataManager
{
    /// <summary>Loaded definitions in authored order, and by their unique id.</summary>
    public sealed class ManagedDataList<TData>
    {
        public readonly List<TData> allData = [];
        public readonly Dictionary<string, TData> dataLookups = [];
    }
}
