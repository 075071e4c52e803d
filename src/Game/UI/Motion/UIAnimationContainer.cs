namespace Korvath;

/// <summary>Starts several animations, each after its own time.</summary>
public class UIAnimationContainer : Component
{
    public List<UIAnimationItem> animationList = [];

    public void Animate(Component mb)
    {
        foreach (var entry in animationList)
            entry.Animate(mb);
    }

    public void Reset()
    {
        foreach (var entry in animationList)
            entry.Reset();
    }

    /// <summary>One animation with the real time after which it starts.</summary>
    public class UIAnimationItem
    {
        public UIAnimation item;
        public float startTime;

        private Routine? _cor;

        public void Animate(Component mb) => _cor = mb.StartRoutine(Start(mb));

        public void Reset()
        {
            item.OrNone()?.Reset();
            _cor?.Stop();
        }

        private IEnumerator<Wait> Start(Component mb)
        {
            if (startTime > 0)
                yield return Wait.RealSeconds(startTime);
            if (item.Exists())
                item.Animate(mb);
            else
                Log.Warning($"{mb.Name} item is null", mb);
        }
    }
}

/// <summary>A container with the real time after which it starts.</summary>
public class AnimationContainerElement
{
    public UIAnimationContainer item;
    public float startTime;

    private Routine? _cor;

    public void Animate(Component mb) => _cor = mb.StartRoutine(Start(mb));

    public void Reset()
    {
        if (!item.Exists())
            return;
        item.Reset();
        _cor?.Stop();
    }

    private IEnumerator<Wait> Start(Component mb)
    {
        if (startTime > 0)
            yield return Wait.RealSeconds(startTime);
        item.OrNone()?.Animate(mb);
    }
}
