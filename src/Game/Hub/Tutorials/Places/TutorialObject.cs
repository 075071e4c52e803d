namespace Korvath;

/// <summary>Something in the world that tutorials find by its name.</summary>
public class TutorialObject : Component
{
    /// <summary>Those that can be found, in the order in which they came.</summary>
    public static readonly List<TutorialObject> all = [];

    public string nameId = "";

    /// <summary>It is found while it is hidden, too.</summary>
    public bool awakeDestroyMode;

    public static TutorialObject? GetObject(string nameId)
    {
        foreach (var item in all)
            if (item.nameId == nameId)
                return item;
        return null;
    }

    public static Transform? GetObjectTransform(string nameId) => GetObject(nameId)?.Transform;

    protected override void OnCreated()
    {
        if (awakeDestroyMode)
            all.Add(this);
    }

    protected override void OnEnabled()
    {
        if (!awakeDestroyMode)
            all.Add(this);
    }

    protected override void OnDisabled()
    {
        if (!awakeDestroyMode)
            all.Remove(this);
    }

    protected override void OnDestroyed() => all.Remove(this);
}
