namespace Korvath;

/// <summary>A manager that is found when first asked for; its creator may make one where none exists.</summary>
public abstract class BehaviourInstance<T, TCreator> : Component
    where T : BehaviourInstance<T, TCreator>
    where TCreator : BaseInstanceCreator<T>, new()
{
    private static T? _instance;

    public static T? Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            _instance = GameObject.FindFirst<T>() ?? new TCreator().NewInstance();
            if (_instance.Exists())
                _instance.OnAssignedAsInstance();
            return _instance;
        }
    }

    protected virtual void OnAssignedAsInstance() { }

    protected override void OnCreated()
    {
        if (!_instance.Exists())
            _instance = (T)this;
    }
}

public class BaseInstanceCreator<T> where T : Component
{
    public virtual T? NewInstance() => null;
}
