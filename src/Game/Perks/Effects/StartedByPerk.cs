namespace Korvath;

/// <summary>Something that a pick has put on the player. It knows its perk, since a perk is shared and remembers nothing.</summary>
public abstract class StartedByPerk : Component
{
    protected abstract AbstractBonus? Perk { get; }

    /// <summary>Ends all that this perk has started, however often it was picked. For a stored run that is only shown there is nothing to end.</summary>
    public static void End(AbstractBonus perk)
    {
        foreach (var started in PlayerHealthController.Instance.OrNone()?.GetComponentsBelow<StartedByPerk>(withHidden: true) ?? [])
            if (started.Perk == perk)
                started.Disable();
    }

    public abstract void Disable();
}
