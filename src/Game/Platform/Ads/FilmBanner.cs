namespace Gildenrow;

/// <summary>The projector's banner: a shop's icon and its film's headline.</summary>
public sealed class FilmBanner : Component
{
    Image _icon = null!;
    Text _headline = null!, _name = null!;

    public event Action? onClicked;

    public void Show(Film film) => (_icon.sprite, _headline.text, _name.text) = (film.icon.asset, film.headline, film.name);

    public void HandlePressed() => onClicked?.Invoke();
}
