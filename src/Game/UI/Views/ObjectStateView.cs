namespace Korvath;

/// <summary>Shows and hides an object below it.</summary>
public class ObjectStateView : AbstractView
{
    [Optional] public GameObject obj;

    protected override void OnShow() => obj.OrNone()?.SetActive(true);

    protected override void OnHide() => obj.OrNone()?.SetActive(false);
}
