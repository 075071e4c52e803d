namespace Korvath;

/// <summary>Which variant of one pack plays now. It changes every few seconds.</summary>
public class AnimationTypeItem(UnitAnimationsPack pack)
{
    private float _animTypeTime;

    public UnitAnimationsPack pack { get; } = pack;

    public int animationType { get; private set; }

    public void UpdateState()
    {
        _animTypeTime -= Time.Delta;
        if (_animTypeTime >= 0)
            return;
        animationType = pack.DrawVariant();
        _animTypeTime = Chance.Range(2f, 5f);
    }
}

public class AnimationTypesContainer
{
    private readonly List<AnimationTypeItem> _itemsList = [];

    /// <summary>A pack is never taken out: one that comes back after a level of the day goes on where it was.</summary>
    public void AddPack(UnitAnimationsPack? pack)
    {
        if (pack is not null && !_itemsList.Exists(item => item.pack == pack))
            _itemsList.Add(new AnimationTypeItem(pack));
    }

    public void UpdateState()
    {
        foreach (var item in _itemsList)
            item.UpdateState();
    }

    /// <summary>1 for an unknown pack.</summary>
    public int GetAnimationType(UnitAnimationsPack? pack)
    {
        foreach (var item in _itemsList)
            if (item.pack == pack)
                return item.animationType;
        return 1;
    }
}

/// <summary>The flinch that plays next; a new one is drawn for each.</summary>
public class DamageItem
{
    public UnitAnimationsPack? pack;

    public int animationType { get; private set; }

    public void UpdateState()
    {
        if (pack is not null)
            animationType = pack.DrawVariant();
    }
}
