namespace Korvath;

/// <summary>A thing of a run that lies in the world.</summary>
public partial class RoguelikeLoot : AbstractPoolObject
{
    /// <summary>It flies to whoever comes near.</summary>
    [RunTime] public bool isMagnet = true;

    protected RoguelikeAbstractLootData? lootData;
    protected AbstractGroupPumping? pumping;

    /// <summary>Says what it is, as soon as the pool has given it out.</summary>
    public virtual void Init(RoguelikeAbstractLootData? loot, AbstractGroupPumping? pumping) => (lootData, this.pumping) = (loot, pumping);
}
