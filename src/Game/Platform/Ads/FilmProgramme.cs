namespace Gildenrow;

/// <summary>All films. The content builder makes it from content/texts/films.json.</summary>
public sealed class FilmProgramme : DataAsset
{
    public Film[] films = [];

    /// <summary>What follows a film, by the name of its placement.</summary>
    public Dictionary<string, string> promises = [];
}

/// <summary>The named reference type with which an authored field points at the programme.</summary>
public sealed class AssetReferenceFilmProgramme : AssetReference<FilmProgramme>;
