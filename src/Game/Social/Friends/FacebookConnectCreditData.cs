namespace Gildenrow;

/// <summary>The coins that connecting brings, described as those of any free offer.</summary>
public sealed record FacebookConnectCreditData(double amount) : FreeOfferData(amount);
