namespace Korvath;

/// <summary>All weapons that runs may give, the weakest first; those that the player doesn't own yet are grey. More are made as he looks further down.</summary>
public class AvelibleWeapons : AbstractDialog
{
    private const float NearEnd = 0.2f;

    /// <summary>Lines of cards at the start.</summary>
    public int startCount = 2;
    public Rows<WeaponLine> weaponPrefab;
    public Scroll scrollRect;
    public Button closeButton;

    private List<WeaponItemData> _weapons = [];

    public override void ShowSample() { }

    protected override void OnStarted()
    {
        _weapons = [.. (WeaponItemsManager.Instance.OrNone()?.weaponDataList.items ?? []).OfType<WeaponItemData>()
            .Where(static weapon => weapon.category != WeaponItemCategory.Other).OrderBy(static weapon => weapon.power)];
        UpdateView(startCount);
        scrollRect.Changed.Add(OnScroll);
    }

    private void UpdateView(int lines)
    {
        while (weaponPrefab.Count < lines && weaponPrefab.Count * WeaponLine.Length < _weapons.Count)
        {
            var next = _weapons.Skip(weaponPrefab.Count * WeaponLine.Length).Take(WeaponLine.Length).ToList();
            weaponPrefab.Add().Init(next);
        }
    }

    private void OnScroll(Vector2 share)
    {
        if (share.Y < NearEnd)
            UpdateView(weaponPrefab.Count + 1);
    }
}
