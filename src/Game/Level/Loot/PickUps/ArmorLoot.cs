namespace Korvath;

/// <summary>Plates for the player's vest, a lot of them or a few.</summary>
public class ArmorLoot : AbstractLoot
{
    /// <summary>The first comes from secrets and bosses, the second lies in the open.</summary>
    [Authored] private List<ArmorLootData> _lootVariants = [];

    private bool _isSecretSpawn = true;

    public bool isSecretSpawn
    {
        get => _isSecretSpawn;
        set
        {
            _isSecretSpawn = value;
            ShowVariant();
        }
    }

    /// <summary>What lies in the open waits for who has lost some; a secret room is to be emptied.</summary>
    public override bool IsWanted => isSecretSpawn || PlayerHealthController.Instance.OrNone()?.CanAddArmor() != false;

    private ArmorLootData Variant => _lootVariants[isSecretSpawn ? 0 : 1];

    protected override void OnTriggerAction() => PlayerHealthController.Instance.OrNone()?.TakeArmor(Variant.durability);

    protected override void OnEnabled() => isSecretSpawn = true;

    private void ShowVariant()
    {
        foreach (var variant in _lootVariants)
            variant.mesh.SetActive(variant == Variant);
    }

    public class ArmorLootData
    {
        /// <summary>How it looks.</summary>
        public GameObject mesh;

        /// <summary>Points of armour.</summary>
        public int durability;
    }
}
