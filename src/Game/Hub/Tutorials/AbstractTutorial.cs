namespace Korvath;

/// <summary>An introduction that leads the player from stage to stage. Others tell it when he has done what a stage asks.</summary>
public abstract partial class AbstractTutorial
{
    public bool isActiveNow { get; protected set; }

    /// <summary>Counts from 1; 0 before the beginning.</summary>
    public int stage { get; protected set; }

    public virtual void Start(string? paramName)
    {
        stage = 0;
        isActiveNow = true;
        NextStage(0);
    }

    /// <summary>Goes on if it stands at this stage.</summary>
    public virtual bool NextStage(int fromStage)
    {
        if (fromStage != stage)
            return false;
        stage = fromStage + 1;
        return true;
    }
}
