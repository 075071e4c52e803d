namespace Korvath;

/// <summary>Makes parts of a unit's body larger or smaller. What can be hit grows with them.</summary>
public class ScaleVisualModifier : ZombieVisualModifier
{
    /// <summary>Below it lies the skin with its marked parts.</summary>
    public Transform skinRootTransform;

    public List<ScaledTransformItem> transforms = [];

    public override void Apply()
    {
        if (Concerned is { } data)
            ApplyDebug(data.scaleCorrectionMultiplier);
    }

    public override void Reset() => ResetDebug();

    /// <summary>Applies the sizes even if no level of the day asks for them.</summary>
    public void ApplyDebug(float correction = 1)
    {
        foreach (var item in transforms)
            item.Apply(skinRootTransform, _unit is { unitType: UnitType.ZombieBoss }, correction);
        Refit();
    }

    public void ResetDebug()
    {
        var isChanged = false;
        foreach (var item in transforms)
            isChanged |= item.Reset();
        if (isChanged)
            Refit();
    }

    private void Refit() => _unit.OrNone()?.skinController.OrNone()?.FitFrame();

    /// <summary>A marked part of the body, and how large it becomes against its own size.</summary>
    public class ScaledTransformItem
    {
        /// <summary>That of its <see cref="ModifierTargetObject"/>.</summary>
        public string nameId = "";

        public Vector3 effectScale = Vector3.One;

        /// <summary>For bosses, if another one: they are large already.</summary>
        public Vector3 bossScale;

        private Transform? _target;
        private Vector3 _own;

        public void Apply(Transform skinRoot, bool isBoss, float correction)
        {
            if (!_target.Exists())
                Find(skinRoot);
            if (_target.Exists())
                _target.LocalScale = _own * (isBoss && bossScale != Vector3.Zero ? bossScale : effectScale) * correction;
        }

        /// <summary>False if it was never changed.</summary>
        public bool Reset()
        {
            if (!_target.Exists())
                return false;
            _target.LocalScale = _own;
            return true;
        }

        private void Find(Transform skinRoot)
        {
            _target = skinRoot.GetComponentsBelow<ModifierTargetObject>(withHidden: true).Find(marker => marker.nameId == nameId)?.Transform;
            _own = _target?.LocalScale ?? Vector3.One;
        }
    }
}
