namespace Korvath;

/// <summary>The steps of one lasting upgrade in a row, joined by arrows.</summary>
public class PumpingGroupUI : Component
{
    public readonly BindableEvent<PumpingUI> OnSelect = new();

    /// <summary>Each with the arrow that leads to it.</summary>
    public Rows<PumpingUI> pumpings;

    public AbstractGroupPumping GroupPumping { get; private set; } = null!;

    public void Init(AbstractGroupPumping group)
    {
        GroupPumping = group;
        pumpings.Show(group.pumpings.Count, (step, i) =>
        {
            step.Init(group, group.pumpings[i]);
            step.OnSelect.Add(OnSelect.Raise);
        });
    }

    public void UpdatePumping()
    {
        foreach (var step in pumpings)
            step.UpdatePumping();
    }
}
