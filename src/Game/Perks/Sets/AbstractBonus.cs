namespace Korvath;

/// <summary>One perk. Shared by every set that holds it.</summary>
public abstract partial class AbstractBonus : DataAsset
{
    public int id;
    public int value = 1;

    /// <summary>Whether a perk with a state is in effect at this moment; perks of chance roll at each question.</summary>
    public virtual bool IsActive() => false;

    public virtual int GetValue() => value;
}
