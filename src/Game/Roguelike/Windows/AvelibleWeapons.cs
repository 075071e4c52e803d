namespace Korvath;

/// <summary>All weapons that runs may give, the weakest first; those that the player doesn't own yet are grey.</summary>
public class AvelibleWeapons : AbstractDialog
{
    /// <summary>Lines of cards at the start. Each further frame brings one, so that none takes long.</summary>
    public int startCount = 2;
    public Rows<WeaponLine> weaponPrefab;
    public Button closeButton;

    private List<WeaponItemData[]> _lines = [];

    public override void ShowSample() { }

    protected override void OnStarted()
    {
        _lines = [.. (WeaponItemsManager.Instance.OrNone()?.weaponDataList.items ?? []).OfType<WeaponItemData>()
            .Where(static weapon => weapon.category != WeaponItemCategory.Other).OrderBy(static weapon => weapon.power).Chunk(WeaponLine.Length)];
        for (var i = 0; i < startCount; i++)
            AddLine();
    }

    protected override void OnUpdate() => AddLine();

    private void AddLine()
    {
        if (weaponPrefab.Count < _lines.Count)
            weaponPrefab.Add().Init(_lines[weaponPrefab.Count - 1]);
    }
}
