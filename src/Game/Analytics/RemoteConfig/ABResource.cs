namespace Gildenrow;

/// <summary>The values of an A/B test that one player gets.</summary>
public abstract class ABResource;
