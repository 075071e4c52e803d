namespace Korvath;

/// <summary>Sends targets from one end to the other. The range tells it when.</summary>
public class ShootingGalleryRail : Component
{
    public GameObject point1;
    public GameObject point2;

    /// <summary>Metres a second.</summary>
    public float speed = 1;

    public MinMax startDelay = new();
    public MinMax spawnDelay = new();

    /// <summary>Each target is a copy of one of these.</summary>
    public List<ShootingGalleryTarget> targetPrefabsList = [];
    public int poolSize = 1;

    private readonly List<ShootingGalleryTarget> _spawnedTargetsList = [];
    private float _time;
    private bool _isLaunched;

    /// <summary>Makes the targets, which are used again and again.</summary>
    public void Init()
    {
        for (var i = 0; i < poolSize && targetPrefabsList.Count > 0; i++)
        {
            var target = Copy(targetPrefabsList[Chance.Range(0, targetPrefabsList.Count)], Transform);
            target.GameObject.Name = $"Target_{i}";
            target.GameObject.SetActive(false);
            _spawnedTargetsList.Add(target);
        }
    }

    public void Launch()
    {
        _isLaunched = true;
        _time = startDelay.Draw();
    }

    public void Stop()
    {
        _isLaunched = false;
        foreach (var target in _spawnedTargetsList)
            target.Deactivate();
    }

    /// <summary>Once a frame.</summary>
    public void UpdateState()
    {
        if (!_isLaunched || (_time -= Time.Delta) >= 0)
            return;
        _time = spawnDelay.Draw();
        ActivateTarget();
    }

    private void ActivateTarget()
    {
        var free = _spawnedTargetsList.Count(static target => !target.active);
        if (free == 0)
            return;
        var drawn = Chance.Range(0, free);
        foreach (var target in _spawnedTargetsList)
            if (!target.active && drawn-- == 0)
            {
                Send(target);
                return;
            }
    }

    private void Send(ShootingGalleryTarget target)
    {
        var (from, to) = Chance.Range(0, 2) == 0 ? (point2, point1) : (point1, point2);
        target.SetStartPoint(from.Transform.Position);
        target.SetTargetPoint(to.Transform.Position);
        target.SetSpeed(speed);
        target.Activate();
    }

    public class MinMax
    {
        public float min;
        public float max;

        public float Draw() => Chance.Range(min, max);
    }
}
