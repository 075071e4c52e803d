using Engine.Content;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Listeners of the code beside bindings from content files, which "remove all" leaves alone.
/// A raise walks the list as it stood when it began. Adding and removing again and again leaves no garbage.</summary>
public abstract class BindableEventBase<TListener> : IBindings where TListener : Delegate
{
    private TListener[] _listeners = [];
    private TListener[]? _spare;
    private int _count;
    private int _bound; // the bindings stand first
    private int _walks;
    private bool _isWalked; // the present list, which must stay as it is then

    public int ListenerCount => _count;

    public void Add(TListener listener) => Insert(_count, listener);

    /// <summary>Takes out every entry of this listener.</summary>
    public void Remove(TListener listener)
    {
        for (var place = _count - 1; place >= _bound; place--)
            if (_listeners[place].Equals(listener))
                Cut(place, 1);
    }

    /// <summary>Leaves the lasting bindings.</summary>
    public void RemoveAll() => Cut(_bound, _count - _bound);

    /// <summary>Adds a listener that outlives <see cref="RemoveAll"/>.</summary>
    public void Bind(TListener listener) => Insert(_bound++, listener);

    void IBindings.Bind(EventBinding binding) => Bind(ListenerFor(binding));

    void IBindings.CopyTo(object? copy, Dictionary<object, object> twins)
    {
        // What code has bound, the copy's own code binds again.
        foreach (var listener in _listeners.AsSpan(0, _bound))
            if (listener.Target is EventBinding binding)
                (copy as IBindings)?.Bind(binding.For(twins));
    }

    /// <summary>The list as it stands now, until <see cref="EndWalk"/>.</summary>
    protected ReadOnlySpan<TListener> BeginWalk()
    {
        _walks++;
        _isWalked = true;
        return _listeners.AsSpan(0, _count);
    }

    protected void EndWalk()
    {
        if (--_walks > 0)
            return;
        _isWalked = false;
        _spare?.AsSpan().Clear();
    }

    private protected abstract TListener ListenerFor(EventBinding binding);

    protected static void Report(Exception error, Delegate listener) => Log.Exception(error, listener.Target as EngineObject);

    private void Insert(int place, TListener listener)
    {
        MakeOwn(_count + 1);
        _listeners.AsSpan(place, _count - place).CopyTo(_listeners.AsSpan(place + 1));
        _listeners[place] = listener;
        _count++;
    }

    private void Cut(int place, int length)
    {
        if (length <= 0)
            return;
        MakeOwn(_count);
        _listeners.AsSpan(place + length, _count - place - length).CopyTo(_listeners.AsSpan(place));
        _listeners.AsSpan(_count - length, length).Clear();
        _count -= length;
    }

    /// <summary>Room for so many in a list that nobody walks. The one that is left serves again when all walks are over.</summary>
    private void MakeOwn(int size)
    {
        if (!_isWalked && _listeners.Length >= size)
            return;
        var next = _spare is [null, ..] && _spare.Length >= size ? _spare : new TListener[Math.Max(size, _listeners.Length)];
        _listeners.AsSpan(0, _count).CopyTo(next);
        (_spare, _listeners, _isWalked) = (_listeners, next, false);
        if (_walks == 0)
            _spare.AsSpan().Clear();
    }
}

public sealed class BindableEvent : BindableEventBase<Action>
{
    private protected override Action ListenerFor(EventBinding binding) => binding.Raise;

    public void Raise()
    {
        foreach (var listener in BeginWalk())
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
        EndWalk();
    }
}

public sealed class BindableEvent<T> : BindableEventBase<Action<T>>
{
    private protected override Action<T> ListenerFor(EventBinding binding) => binding.Raise;

    public void Raise(T value)
    {
        foreach (var listener in BeginWalk())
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
        EndWalk();
    }
}

public sealed class BindableEvent<T1, T2> : BindableEventBase<Action<T1, T2>>
{
    private protected override Action<T1, T2> ListenerFor(EventBinding binding) => binding.Raise;

    public void Raise(T1 first, T2 second)
    {
        foreach (var listener in BeginWalk())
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
        EndWalk();
    }
}

/// <summary>An event that content files can bind, and that hands these bindings to copies of its owner.</summary>
internal interface IBindings
{
    void Bind(EventBinding binding);

    void CopyTo(object? copy, Dictionary<object, object> twins);
}
