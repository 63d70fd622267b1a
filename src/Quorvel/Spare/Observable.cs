/*
 * Lets code listen for changes in a data array or object. Both observable classes override Changed
 * and pass the old and new items to a Publisher of their own, which keeps the subscribers and
 * calls them. Subscribers are held either strongly, until they unsubscribe, or weakly, for as long
 * as something else, such as the retainer, holds the delegate.
 */
namespace Quorvel;

using Member = KeyValuePair<string, DataElement?>;

public delegate void CollectionChangedEventHandler<TItem>(object sender, CollectionAction action, ICollection<TItem> oldItems, ICollection<TItem> newItems);

public interface IPublisher<THandler> where THandler : Delegate
{
    void Subscribe(THandler handler);

    /// <summary>For as long as the retainer lives.</summary>
    void Subscribe(IRetainer<THandler> retainer, THandler handler);

    void UnSubscribe(THandler handler);
    /// <summary>
    /// Removes by the object a handler is bound to. A lambda that captures locals is bound to a
    /// closure object, so passing the object that subscribed it doesn't match.
    /// </summary>
    void UnSubscribe(object target);
}

public interface INotifyCollectionChanged<TItem> : IPublisher<CollectionChangedEventHandler<TItem>>;

sealed class Publisher<TItem> : INotifyCollectionChanged<TItem>
{
    readonly List<CollectionChangedEventHandler<TItem>> _handlers = [];
    readonly List<WeakReference<CollectionChangedEventHandler<TItem>>> _autoReleaseHandlers = [];

    public void Subscribe(CollectionChangedEventHandler<TItem> handler)
    {
        // Delegates are equal when target and method match, so subscribing the same method twice
        // still gives one call per change.
        if (!_handlers.Contains(handler)) _handlers.Add(handler);
    }

    public void Subscribe(IRetainer<CollectionChangedEventHandler<TItem>> retainer, CollectionChangedEventHandler<TItem> handler)
    {
        _autoReleaseHandlers.Add(new(handler));
        // The list above holds the delegate only weakly, so without this it could be collected
        // while its owner still expects calls.
        retainer.Retain(handler);
    }

    public void UnSubscribe(CollectionChangedEventHandler<TItem> handler) => _handlers.Remove(handler);
    public void UnSubscribe(object target) => _handlers.RemoveAll(handler => ReferenceEquals(handler.Target, target));

    public void Notify(object sender, CollectionAction action, ReadOnlySpan<TItem> oldItems, ReadOnlySpan<TItem> newItems)
    {
        // Dropping dead references first lets the count below skip the copying when nobody
        // listens.
        _autoReleaseHandlers.RemoveAll(reference => !reference.IsAlive);
        if (_handlers.Count + _autoReleaseHandlers.Count == 0) return;
        // A span can't be passed as a collection, hence the arrays; the handlers of one change
        // share them.
        var (old, now) = (oldItems.ToArray(), newItems.ToArray());
        // ToList takes a snapshot, so a handler may subscribe or unsubscribe during the round; one
        // removed then is still called this time. A weak target can vanish after the cleanup
        // above, which the null check covers.
        foreach (var handler in _handlers.Concat(_autoReleaseHandlers.Select(reference => reference.Target)).ToList()) handler?.Invoke(sender, action, old, now);
    }
}

/// <summary>Tells its subscribers of each change of its own items, not of changes inside them.</summary>
public sealed class ObservableDataArray : DataArray, INotifyCollectionChanged<DataElement?>
{
    readonly Publisher<DataElement?> publisher = new();

    public void Subscribe(CollectionChangedEventHandler<DataElement?> handler) => publisher.Subscribe(handler);
    public void Subscribe(IRetainer<CollectionChangedEventHandler<DataElement?>> retainer, CollectionChangedEventHandler<DataElement?> handler) => publisher.Subscribe(retainer, handler);
    public void UnSubscribe(CollectionChangedEventHandler<DataElement?> handler) => publisher.UnSubscribe(handler);
    public void UnSubscribe(object target) => publisher.UnSubscribe(target);

    protected override void Changed(CollectionAction action, ReadOnlySpan<DataElement?> oldItems, ReadOnlySpan<DataElement?> newItems)
    {
        // The base class handles the change before subscribers hear of it.
        base.Changed(action, oldItems, newItems);
        publisher.Notify(this, action, oldItems, newItems);
    }
}

/// <summary>Tells its subscribers of each change of its own members, not of changes inside them.</summary>
public sealed class ObservableDataObject : DataObject, INotifyCollectionChanged<Member>
{
    readonly Publisher<Member> publisher = new();

    public void Subscribe(CollectionChangedEventHandler<Member> handler) => publisher.Subscribe(handler);
    public void Subscribe(IRetainer<CollectionChangedEventHandler<Member>> retainer, CollectionChangedEventHandler<Member> handler) => publisher.Subscribe(retainer, handler);
    public void UnSubscribe(CollectionChangedEventHandler<Member> handler) => publisher.UnSubscribe(handler);
    public void UnSubscribe(object target) => publisher.UnSubscribe(target);

    protected override void Changed(CollectionAction action, ReadOnlySpan<Member> oldItems, ReadOnlySpan<Member> newItems)
    {
        base.Changed(action, oldItems, newItems);
        publisher.Notify(this, action, oldItems, newItems);
    }
}
