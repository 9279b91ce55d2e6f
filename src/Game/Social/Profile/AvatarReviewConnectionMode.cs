namespace Gildenrow;

/// <summary>How icons behave for a tester: as they are, as on mobile data, or as if every picture failed.</summary>
public enum AvatarReviewConnectionMode { normal, network, broken }
