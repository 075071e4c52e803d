namespace Korvath;

/// <summary>Shows and hides an object.</summary>
public abstract class AbstractViewController : Component
{
    public Transform target;

    public virtual void Show() => target.GameObject.SetActive(true);

    public virtual void Hide() => target.GameObject.SetActive(false);
}
