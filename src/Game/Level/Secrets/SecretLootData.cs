namespace Korvath;

/// <summary>What a secret room holds, how long it stays empty afterwards, and how it sounds.</summary>
public class SecretLootData : AbstractLootData
{
    /// <summary>The number of the level's scene times ten, and a digit of its own.</summary>
    public int secretId;

    public List<LootPrefabsAndChance> lootItems = [];

    /// <summary>The skins whose pieces lie here once the first ones are complete.</summary>
    [Optional] public ItemLootGroupData? skinLootGroup;

    /// <summary>Seconds from the first thing taken to the next loot.</summary>
    public int lootTimerSeconds = 21600;

    public SoundReference secretLeverSoundEvent;
    public SoundReference secretDoorSoundEvent;
    public SoundReference secretFanfareSoundEvent;
    public SoundReference spotShiningSoundEvent;
    public SoundReference lootItemAppearanceSoundEvent;
    public List<SoundReference> lootItemShiningSoundEventList = [];
}
