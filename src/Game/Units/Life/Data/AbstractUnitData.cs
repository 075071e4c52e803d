namespace Korvath;

/// <summary>Describes one kind of enemy completely. Units share it and never write it.</summary>
public abstract class AbstractUnitData : DataAsset
{
    public UnitType unitType;

    /// <summary>A special one of its type: loot, bosses and extra skills ask for it.</summary>
    public bool isSpecial;

    public Unit.KillRewards killRewards = new();
    public SkinItem skin = new();

    /// <summary>In the order in which they are added. The last active move skill wins: nothing behind Stay ever walks.</summary>
    public List<string> skillNames = [];

    public List<string> equipmentNames = [];
    public AiItem ai = new();
    public AgentItem agent = new();
    public HPItem hp = new();
    public AnimationsItem anims = new();
    public SoundsItem sounds = new();

    /// <summary>Whoever builds units asks first: a wave would wait for ever for one that never loads.</summary>
    public bool CanLoad(UnitCommonData common) => common.unitSkinList.GetSkinPrefab(skin.name).Exists();

    public class SkinItem
    {
        public string name = "";
        public string textureName = "DEFAULT";
        public float scale = 1;
        public float positionOffsetY;
        public BloodItem blood = new();
    }

    public class BloodItem
    {
        public bool enabled = true;
        public Vector4 color = new(1, 0, 0, 1);
        public bool useDefaultColorFromGameSettings;

        public Vector4 GetColor() =>
            useDefaultColorFromGameSettings && AppConfigManager.Instance?.gameSettingsData is { } settings
                ? settings.bloodColorSettings.GetBloodColor(BloodImpactType.Zombie)
                : color;
    }

    public class AiItem
    {
        public float viewDistance = 10;
        public float viewAngle = 360;
        public bool alwaysLookAtTarget;
        public float alwaysLookDistance;
        public DiplomacyItem diplomacy = new();
    }

    public class DiplomacyItem
    {
        /// <summary>"PEOPLES", "MARAUDERS"; any other text counts as "ZOMBIES".</summary>
        public string side = "ZOMBIES";

        public Damageable.UnitSide Side => side switch
        {
            "PEOPLES" => Damageable.UnitSide.Peoples,
            "MARAUDERS" => Damageable.UnitSide.Marauders,
            _ => Damageable.UnitSide.Zombies,
        };
    }

    public class AgentItem
    {
        public string type = "Humanoid";
        public float radius = 0.5f;
        public float stopDistance = 2;
        public float stopDistanceFromPlayer;

        /// <summary>It lies so low that the player doesn't see it at his feet: it backs out from there before it bites.</summary>
        public bool liesLow;

        public float jumpSpeed = 10;
        public int priorityMin = 1;

        /// <summary>The agent's priority is drawn below this number, and never is this number itself.</summary>
        public int priorityMax = 30;

        public string[] areaMask = ["Walkable", "Jump"];
    }

    public class HPItem
    {
        public HPBarItem bar = new();
        public IconItem icon = new();
        public int health = 100;
        public int armor;
        public HeadshotItem headshot = new();
    }

    public class HPBarItem
    {
        public float heightOverhead = 1;
    }

    public class IconItem
    {
        public bool enabled;
        public string name = "";
        public float height = 2;
        public float scale = 1;
    }

    public class HeadshotItem
    {
        public bool enabled;
        public float damageMultiplier = 1;
    }

    public class AnimationsItem
    {
        public bool canCollapseAfterFall;
        public PacksItem packs = new();
    }

    /// <summary>The name of one animation pack for each kind of motion; empty for motions that the unit lacks.</summary>
    public class PacksItem
    {
        public string idle = "";
        public string walk = "";
        public string run = "";
        public string ram = "";
        public string strafe = "";
        public string jump = "";
        public string attackThrow = "";
        public string attackSpecial = "";
        public string attackMeleeL = "";
        public string attackMeleeR = "";
        public string attackEat = "";
        public string defence = "";
        public string damage = "";
        public string death = "";
    }

    public class SoundsItem
    {
        public SoundPackItem footsteps = new();
        public SoundPackItem breath = new() { startDelayMin = 3, startDelayMax = 10, culldownMin = 1, culldownMax = 2 };
        public SoundPackItem pain = new() { culldownMin = 2, culldownMax = 4 };
        public SoundPackItem anger = new() { startDelayMin = 3, startDelayMax = 10, culldownMin = 8, culldownMax = 18 };
        public SoundPackItem death = new();
    }

    /// <summary>One sound with the seconds before its first play and between plays.</summary>
    public class SoundPackItem
    {
        public SoundReference soundEventReference;
        public float startDelayMin;
        public float startDelayMax;
        public float culldownMin;
        public float culldownMax;
    }
}

/// <summary>The data of a zombie.</summary>
public class ZombieUnitData : AbstractUnitData;
