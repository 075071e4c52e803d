namespace Korvath;

/// <summary>One who is struck by a bolt, with the bolt.</summary>
public class DamageableLightningItem
{
    private bool _show;

    private DamageableLightningItem(Damageable damageable, LightningBoltController lightning)
    {
        (this.damageable, this.lightning) = (damageable, lightning);
        unit = damageable.GetComponent<Unit>();
        centerTransform = unit?.skinController.OrNone()?.skin.OrNone()?.CenterTransform ?? damageable.transform;
        lightning.targetPointTransform.Position = centerTransform.Position;
    }

    public Damageable damageable { get; }

    public LightningBoltController lightning { get; }

    /// <summary>Where the bolt ends.</summary>
    public Transform centerTransform { get; }

    public Unit? unit { get; }

    /// <summary>A hidden bolt from the object that sends it.</summary>
    public static DamageableLightningItem Create(Damageable damageable, LightningBoltController template, Transform source) =>
        new(damageable, template.GameObject.Copy(source.Position, Quaternion.Identity, source).GetComponent<LightningBoltController>()!);

    /// <summary>Only a change counts: a bolt that has given way to newer ones stays away.</summary>
    public void SetVisible(bool show)
    {
        if (show == _show || !lightning.Exists())
            return;
        _show = show;
        lightning.GameObject.SetActive(show);
    }

    /// <summary>Follows the living; where one has fallen the bolt stays, since his body is soon taken away.</summary>
    public void UpdateState()
    {
        if (damageable.Exists() && damageable.IsAlive && centerTransform.Exists() && lightning.Exists())
            lightning.targetPointTransform.Position = centerTransform.Position;
    }
}
