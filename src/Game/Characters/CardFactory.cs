/*
 * Turns data items into cards, singly or in lists, with or without a parent. Subclasses write only
 * the two abstract methods; every other overload ends in one of them.
 */
namespace Gildenrow;

/// <summary>Makes the card of a data item, or nothing where it has none.</summary>
public abstract class CardFactory<T> : DataAsset
{
    public abstract SceneObject? GenerateCard(T data);
    public abstract SceneObject? GenerateCard(T data, SceneObject? parent);

    /// <summary>
    /// Keeps a null for each item without a card, so results line up with the data.
    /// </summary>
    public List<SceneObject?> GenerateCard(IEnumerable<T> dataList) => dataList.Select(GenerateCard).ToList();
    public List<SceneObject?> GenerateCard(IEnumerable<T> dataList, SceneObject? parent) =>
        dataList.Select(data => GenerateCard(data, parent)).ToList();

    public C? GenerateCard<C>(T data) where C : class => GenerateCard(data)?.Get<C>();
    public C? GenerateCard<C>(T data, SceneObject? parent) where C : class => GenerateCard(data, parent)?.Get<C>();

    public List<C> GenerateCard<C>(IEnumerable<T> dataList) where C : class => ComponentsOf<C>(GenerateCard(dataList));
    public List<C> GenerateCard<C>(IEnumerable<T> dataList, SceneObject? parent) where C : class =>
        ComponentsOf<C>(GenerateCard(dataList, parent));

    /// <summary>
    /// Drops missing cards and cards without the component, so the list can be shorter than the
    /// data and mustn't be matched to it by index.
    /// </summary>
    static List<C> ComponentsOf<C>(List<SceneObject?> cards) where C : class => cards.Select(card => card?.Get<C>()).OfType<C>().ToList();
}
