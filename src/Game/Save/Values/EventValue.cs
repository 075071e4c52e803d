namespace Korvath;

/// <summary>A value whose listeners hear every setting of it, also of the value that it had.
/// A listener belongs to a component and leaves by itself when that is gone.</summary>
[Record]
public class EventValue<T>(T start)
{
    protected T _value = start;
    [RunTime] private List<(Component Owner, Action<T> Callback)>? _listeners; // none when read from JSON
    [RunTime] private int _notifications;

    public virtual T Value
    {
        get => _value;
        set => AssignValue(value);
    }

    public virtual void AssignValue(T value)
    {
        _value = value;
        Invoke();
    }

    /// <summary>Calls the listener at once with the present value, then at each setting. Each component can have one.</summary>
    public void AddListenerAndRun(Component owner, Action<T> callback)
    {
        callback(Value);
        _listeners ??= [];
        ForgetTheGone(); // some values are hardly ever set
        foreach (var listener in _listeners)
            if (ReferenceEquals(listener.Owner, owner))
            {
                Log.Error("EventValue already contains event from current owner", owner);
                return;
            }
        _listeners.Add((owner, callback));
    }

    protected void Invoke()
    {
        if (_listeners is null)
            return;
        _notifications++;
        try
        {
            var count = _listeners.Count; // those who come during the calls have just been told
            for (var i = 0; i < count; i++)
                if (_listeners[i].Owner.Exists())
                    _listeners[i].Callback(Value);
        }
        finally
        {
            _notifications--;
        }
        ForgetTheGone();
    }

    private void ForgetTheGone()
    {
        if (_notifications == 0)
            _listeners?.RemoveAll(static listener => !listener.Owner.Exists());
    }
}
