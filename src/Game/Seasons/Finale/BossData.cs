/*
 * Describes a boss with its localized texts, its fight numbers and its pictures. The texts are
 * looked up at each read, while the pictures are kept once found. A picture that isn't set is
 * taken from the character's template by PictureOf.
 */
namespace Gildenrow;

/// <summary>A boss of older seasons; only old saves and data still know it.</summary>
public class BossData : DataAsset
{
    LocalizableString _displayName = new();
    AssetReferenceTemplate? _characterTemplate;
    Sprite? _largeSprite;
    Sprite? _smallSprite;
    LocalizableString _description = new();
    int _bossHealth;
    int _bossFightDuration;
    LocalizableString _playerLostDescription = new();
    LocalizableString _dakkosDescription = new();
    LocalizableString _vosslersDescription = new();
    LocalizableString _pimboDescription = new();

    public string displayName => _displayName.GetLocalized();
    public Template? characterTemplate => _characterTemplate?.asset;
    /// <summary>
    /// A null result isn't kept, so the next read searches the template again.
    /// </summary>
    public Sprite? largeSprite => _largeSprite ??= PictureOf("Large");
    public Sprite? smallSprite => _smallSprite ??= PictureOf("Small");
    public string description => _description.GetLocalized();
    public int bossHealth => _bossHealth;
    public int bossFightDuration => _bossFightDuration;
    public string playerLostDescription => _playerLostDescription.GetLocalized();
    public string dakkosDescription => _dakkosDescription.GetLocalized();
    public string vosslersDescription => _vosslersDescription.GetLocalized();
    public string pimboDescription => _pimboDescription.GetLocalized();

    /// <summary>
    /// The sprite is read from a figure created just for this. The figure is destroyed even if the
    /// search throws, so none is left on the stage. A missing template, child or image gives null.
    /// </summary>
    Sprite? PictureOf(string child)
    {
        if (characterTemplate is not { } template)
            return null;
        var figure = Stage.Create(template);
        try
        {
            return figure.Find(child)?.Get<Image>()?.sprite;
        }
        finally
        {
            figure.DestroyNow();
        }
    }
}
