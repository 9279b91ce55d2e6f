namespace Gildenrow;

/// <summary>Where money comes from or goes to, for the reports: from where, for what, how many.</summary>
public sealed record Origin(string source, string subSource = "", string itemType = "", string itemName = "", int itemCount = 0,
    int purchases = 0, string itemSubType = "", string itemDisplayName = "");
