namespace Gildenrow;

/// <summary>How far each offer has come.</summary>
public sealed class PromoStatusRepository : GSObject
{
    const string Promos = "_promoList";

    public override void Clean() => ClearListProperty(Promos);

    public sealed class PromoStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public DateTime dateGenerated { get => GetProperty(DateTime.MinValue, "dateGenerated"); set => SetProperty(value, "dateGenerated"); }
        public DateTime dateActivated { get => GetProperty(DateTime.MinValue, "dateActivated"); set => SetProperty(value, "dateActivated"); }
        public PromoRepoState state { get => (PromoRepoState)GetProperty(0, "state"); set => SetProperty((int)value, "state"); }
        public bool triggered { get => GetProperty(false, "triggered"); set => SetProperty(value, "triggered"); }
    }
}
