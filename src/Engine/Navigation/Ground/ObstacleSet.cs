using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>The obstacles that stand now, and where the ground must be measured anew because of them.</summary>
internal sealed class ObstacleSet
{
    private readonly List<NavigationObstacle> _obstacles = [];
    private readonly List<ObstacleBox> _boxes = [];
    private readonly List<Box> _changed = [];

    public void Add(NavigationObstacle obstacle)
    {
        _obstacles.Add(obstacle);
        _boxes.Add(obstacle.Standing);
        _changed.Add(_boxes[^1].Bounds);
    }

    public void Remove(NavigationObstacle obstacle)
    {
        var place = _obstacles.IndexOf(obstacle);
        if (place < 0)
            return;
        _changed.Add(_boxes[place].Bounds);
        _obstacles.RemoveAt(place);
        _boxes.RemoveAt(place);
    }

    /// <summary>Notices the ones that were moved or resized.</summary>
    public void Follow()
    {
        for (var i = 0; i < _obstacles.Count; i++)
        {
            var box = _obstacles[i].Standing;
            if (box == _boxes[i])
                continue;
            _changed.Add(_boxes[i].Bounds.With(box.Bounds));
            _boxes[i] = box;
        }
    }

    /// <summary>Brings ground that stood already in line with what has changed.</summary>
    public void Apply(List<Ground> grounds)
    {
        foreach (var changed in _changed)
            foreach (var ground in grounds)
                ground.Refresh(changed, _boxes);
        _changed.Clear();
    }

    /// <summary>Puts the obstacles that stand now onto new ground. Takes its time where there are many.</summary>
    public Task<Ground> PutOnto(Ground ground)
    {
        var standing = _boxes.ToList();
        return Task.Run(() =>
        {
            foreach (var box in standing)
                ground.Refresh(box.Bounds, standing);
            ground.Obstacles = standing;
            return ground;
        });
    }

    /// <summary>Brings new ground in line with what has changed since.</summary>
    public void CatchUp(Ground ground)
    {
        foreach (var box in _boxes.Except(ground.Obstacles!).Concat(ground.Obstacles!.Except(_boxes)))
            ground.Refresh(box.Bounds, _boxes);
    }
}
