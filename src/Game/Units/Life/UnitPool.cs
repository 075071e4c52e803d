namespace Korvath;

/// <summary>Holds units that wait, fight or are dead. It keeps the list and their place in the tree, nothing more.</summary>
public class UnitPool : Component
{
    private readonly List<Unit> unitList = [];
    private bool isCleaning;

    public int Count => unitList.Count;

    public bool HasUnits => Count > 0;

    public virtual void Push(Unit? unit)
    {
        if (unit.Exists())
            Take(unit);
    }

    public virtual void Push(List<Unit> units)
    {
        try
        {
            foreach (var unit in units)
                Take(unit);
        }
        catch (Exception error)
        {
            var text = "UNIT POOL ERROR! " + error.Message;
            UniversalEventManager.Instance.OrNone()?.AddEvent(text);
            Log.Error(text, this);
        }
    }

    /// <summary>The first unit of this kind, or none.</summary>
    public virtual Unit? Pull(AbstractUnitData data) => Release(unitList.Find(unit => unit.Exists() && ReferenceEquals(unit.unitData, data)));

    public virtual Unit? PullRandom()
    {
        unitList.RemoveAll(static unit => !unit.Exists());
        return HasUnits ? Release(unitList[Chance.Range(0, Count)]) : null;
    }

    public virtual void RemoveFromPool(Unit unit) => Release(unit);

    /// <summary>Destroys its units, one a frame.</summary>
    public virtual void ClearPool()
    {
        if (isCleaning)
            return;
        isCleaning = true;
        StartRoutine(DestroyUnitInPool());
    }

    /// <summary>The list itself: read it, don't change it.</summary>
    public virtual List<Unit> GetUniList() => unitList;

    protected virtual IEnumerator<Wait> DestroyUnitInPool()
    {
        while (HasUnits)
        {
            var unit = unitList[0];
            unitList.RemoveAt(0);
            if (!unit.Exists())
                continue;
            Destroy(unit.GameObject);
            yield return Wait.Seconds(0.001f);
        }
        isCleaning = false;
    }

    /// <summary>A hidden pool can't go on clearing.</summary>
    protected override void OnDisabled() => isCleaning &= GameObject.IsActive;

    private void Take(Unit unit)
    {
        unit.Transform.SetParent(Transform);
        unitList.Add(unit);
    }

    private Unit? Release(Unit? unit)
    {
        if (!unit.Exists())
            return null;
        unitList.Remove(unit);
        unit.Transform.SetParent(null);
        return unit;
    }
}
