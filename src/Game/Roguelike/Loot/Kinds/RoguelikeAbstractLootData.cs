namespace Korvath;

/// <summary>A kind of thing that a run gives.</summary>
public abstract class RoguelikeAbstractLootData : DataAsset
{
    /// <summary>The pool of what lies in the world for it.</summary>
    public string nameLoot = "";

    /// <summary>How much it gives, as the kind says.</summary>
    public float value;

    public string Name => nameLoot;
    public float Value => value;

    /// <summary>How many of them lie there.</summary>
    public virtual int Count => 1;

    /// <summary>The player can take a good part of it.</summary>
    public virtual bool IsWanted => true;

    /// <summary>Grants it to the player.</summary>
    public virtual void OnUse(AbstractGroupPumping? pumping) => MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.PICK_UP_ITEM);

    /// <summary>One of it lies there; whoever asks tells it what it is. None without a pool.</summary>
    public RoguelikeLoot? Spawn(Vector3 place)
    {
        if (PoolManager.Spawn(nameLoot, place, Quaternion.Identity) is RoguelikeLoot thing)
            return thing;
        Log.Once(LogLevel.Warning, $"'{name}' can't lie anywhere: there is no pool '{nameLoot}'.");
        return null;
    }
}
