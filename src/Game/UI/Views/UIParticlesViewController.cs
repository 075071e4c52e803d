namespace Korvath;

/// <summary>Spare: particles go with their window. Shows a window's particles only while that window is in front.</summary>
public class UIParticlesViewController : Component
{
    [Optional] public GameObject currentWindow;
    [Optional] public List<GameObject> particleObjects = [];

    public void UpdateView()
    {
        var show = FrontWindow() is not { } front || front.GameObject == currentWindow;
        foreach (var item in particleObjects)
            item.OrNone()?.SetActive(show);
    }

    protected override void OnEnabled() => AbstractDialog.OnWindowsCountChanged.Add(UpdateView);

    protected override void OnDisabled() => AbstractDialog.OnWindowsCountChanged.Remove(UpdateView);

    protected override void OnStarted() => UpdateView();

    private static AbstractDialog? FrontWindow()
    {
        AbstractDialog? front = null;
        foreach (var window in AbstractDialog.all)
            if (front is null || window.Transform.SiblingIndex > front.Transform.SiblingIndex)
                front = window;
        return front;
    }
}
