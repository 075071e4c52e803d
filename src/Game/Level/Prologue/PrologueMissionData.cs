using Engine.Audio;

namespace Korvath;

/// <summary>What the first fight gives, sends and plays.</summary>
public class PrologueMissionData : DataAsset
{
    /// <summary>With these he leaves his room, and comes home.</summary>
    public List<WeaponItemData> startItems = [];
    public WeaponItemData armoryRoomWeapon;
    public WeaponItemData storageRoomWeapon;

    /// <summary>Who comes out of the armoury if nobody is left in the corridor to shoot at.</summary>
    public List<AdditionalUnitItem> armoryAdditionalUnitList = [];

    /// <summary>Who else waits in the storage.</summary>
    public List<AdditionalUnitItem> storageRoomAdditionalUnitList = [];

    /// <summary>What one sees of the gear as long as somebody has it in his right hand.</summary>
    public GameObject carriedGear;

    public SoundReference room_GameplayMusic;
    public SoundReference corridorArmory_GameplayMusic;
    public SoundReference storage_GameplayMusic;
    public SoundReference hangar_GameplayMusic;
    public SoundReference cannon_GameplayMusic;
    public SoundReference timeCar_GameplayMusic;
    public SoundReference playerAwake_CutsceneMusic;
    public SoundReference cannonDetail_CutsceneMusic;
    public SoundReference cannonVsRobot_CutsceneMusic;
    public SoundReference timeCarEscape_CutsceneMusic;

    public class AdditionalUnitItem
    {
        public string spawnPointTag = "";
        public AbstractUnitData unitData;

        /// <summary>This unit carries the gear.</summary>
        public bool spawnDetailAfterDeath;

        /// <summary>As the film before the fight shows this unit.</summary>
        [Optional] public UnitLook? look;
    }
}
