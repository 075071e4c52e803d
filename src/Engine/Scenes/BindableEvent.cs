using Engine.Content;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Listeners of the code beside bindings from content files, which "remove all" leaves alone.
/// A raise walks the list as it stood when it began.</summary>
public abstract class BindableEventBase<TListener> : IBindings where TListener : Delegate
{
    private TListener[] _listeners = [];
    private int _bound; // the bindings stand first

    public int ListenerCount => _listeners.Length;

    public void Add(TListener listener) => _listeners = [.. _listeners, listener];

    /// <summary>Takes out every entry of this listener.</summary>
    public void Remove(TListener listener)
    {
        var place = Array.IndexOf(_listeners, listener, _bound);
        if (place < 0)
            return;
        var rest = new TListener[_listeners.Length - 1];
        _listeners.AsSpan(0, place).CopyTo(rest);
        _listeners.AsSpan(place + 1).CopyTo(rest.AsSpan(place));
        _listeners = rest;
        Remove(listener);
    }

    /// <summary>Leaves the lasting bindings.</summary>
    public void RemoveAll() => _listeners = _listeners[.._bound];

    /// <summary>Adds a listener that outlives <see cref="RemoveAll"/>.</summary>
    public void Bind(TListener listener)
    {
        _listeners = [.. _listeners[.._bound], listener, .. _listeners[_bound..]];
        _bound++;
    }

    void IBindings.Bind(EventBinding binding) => Bind(ListenerFor(binding));

    void IBindings.CopyTo(object? copy, Dictionary<object, object> twins)
    {
        // What code has bound, the copy's own code binds again.
        foreach (var listener in _listeners[.._bound])
            if (listener.Target is EventBinding binding)
                (copy as IBindings)?.Bind(binding.For(twins));
    }

    protected TListener[] Snapshot => _listeners;

    private protected abstract TListener ListenerFor(EventBinding binding);

    protected static void Report(Exception error, Delegate listener) => Log.Exception(error, listener.Target as EngineObject);
}

public sealed class BindableEvent : BindableEventBase<Action>
{
    private protected override Action ListenerFor(EventBinding binding) => binding.Raise;

    public void Raise()
    {
        foreach (var listener in Snapshot)
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Report(error, listener);
            }
        }
    }
}

public sealed class BindableEvent<T> : BindableEventBase<Action<T>>
{
    private protected override Action<T> ListenerFor(EventBinding binding) => binding.Raise;

    public void Raise(T value)
    {
        foreach (var listener in Snapshot)
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Report(error, listener);
            }
        }
    }
}

public sealed class BindableEvent<T1, T2> : BindableEventBase<Action<T1, T2>>
{
    private protected override Action<T1, T2> ListenerFor(EventBinding binding) => binding.Raise;

    public void Raise(T1 first, T2 second)
    {
        foreach (var listener in Snapshot)
        {
            try
            {
                listener(first, second);
            }
            catch (Exception error)
            {
                Report(error, listener);
            }
        }
    }
}

/// <summary>An event that content files can bind, and that hands these bindings to copies of its owner.</summary>
internal interface IBindings
{
    void Bind(EventBinding binding);

    void CopyTo(object? copy, Dictionary<object, object> twins);
}
