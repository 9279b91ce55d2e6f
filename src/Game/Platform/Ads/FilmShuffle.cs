namespace Gildenrow;

/// <summary>Deals films like cards: every one comes before any comes again, and none twice running.</summary>
public sealed class FilmShuffle
{
    readonly HashSet<Film> _dealt = [];
    Film? _last;

    public Film? Next(IReadOnlyList<Film> films)
    {
        if (films.All(_dealt.Contains))
            _dealt.ExceptWith(films);
        var left = films.Where(film => !_dealt.Contains(film) && (film != _last || films.Count == 1)).ToArray();
        if (left.Length == 0)
            return null;
        _last = left[Chance.Below(left.Length)];
        _dealt.Add(_last);
        return _last;
    }
}
