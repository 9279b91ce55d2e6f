namespace Gildenrow;

/// <summary>The three heroes of the season finale.</summary>
public enum SpecialCharacter { None, Vossler, Pimbo, Dakko }
