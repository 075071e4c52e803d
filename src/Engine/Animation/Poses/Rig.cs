using Engine.Interface;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Everything below an object that a set of clips moves. What none of them names is never written;
/// what one of them names, but not the one that plays, stands as authored.</summary>
internal sealed class Rig
{
    private readonly Transform _root;
    private readonly Dictionary<(Transform, PoseChannel), int> _places = [];
    private readonly Dictionary<Clip, Part[]> _parts = [];
    private readonly Slot[] _slots;

    /// <summary>The objects must stand as authored.</summary>
    public Rig(Transform root, IEnumerable<Clip> clips)
    {
        _root = root;
        var named = new Dictionary<string, Transform>();
        Collect(root, named);
        var slots = new List<Slot>();
        foreach (var clip in clips)
            if (!_parts.ContainsKey(clip))
                _parts[clip] = Bind(clip, named, slots);
        _slots = slots.ToArray();
    }

    /// <summary>Starts a frame from the authored pose.</summary>
    public void Begin()
    {
        for (var i = 0; i < _slots.Length; i++)
            _slots[i].Value = _slots[i].Channel == PoseChannel.Turn ? Vector4.UnitW : Vector4.Zero;
    }

    /// <summary>Adds a clip at a share of its length to the layer.</summary>
    public void Add(Clip clip, float share, float weight)
    {
        if (weight <= 0 || !_parts.TryGetValue(clip, out var parts))
            return;
        foreach (var part in parts)
        {
            ref var slot = ref _slots[part.Slot];
            var value = part.Track.At(share);
            if (slot.Channel == PoseChannel.Alpha)
                value -= slot.Rest;
            if (slot.Channel == PoseChannel.Turn && Vector4.Dot(slot.Sum, value) < 0)
                value = -value;
            slot.Sum += value * weight;
            slot.Weight += weight;
        }
    }

    /// <summary>Lays the layer over those before it, wherever its clips name something.</summary>
    /// <param name="below">The object from which on it counts; none for all.</param>
    public void EndLayer(float weight, Transform? below)
    {
        for (var i = 0; i < _slots.Length; i++)
        {
            ref var slot = ref _slots[i];
            if (slot.Weight <= 0)
                continue;
            if (below is null || below.IsAboveOrSame(slot.Target))
                slot.Cover(weight);
            slot.Sum = Vector4.Zero;
            slot.Weight = 0;
        }
    }

    /// <summary>Puts the objects into the pose.</summary>
    public void Write()
    {
        for (var i = 0; i < _slots.Length; i++)
            _slots[i].Write();
    }

    /// <summary>Puts all that the clips name back into the authored pose.</summary>
    public void Restore()
    {
        Begin();
        Write();
    }

    public Transform? Find(string name) => _root.GameObject.Name == name ? _root : _root.FindBelow(name);

    /// <summary>Higher objects win over lower ones of the same name.</summary>
    private static void Collect(Transform root, Dictionary<string, Transform> named)
    {
        var level = new List<Transform> { root };
        while (level.Count > 0)
        {
            var next = new List<Transform>();
            foreach (var parent in level)
                foreach (var child in parent.ChildList)
                {
                    named.TryAdd(child.GameObject.Name, child);
                    next.Add(child);
                }
            level = next;
        }
    }

    private Part[] Bind(Clip clip, Dictionary<string, Transform> named, List<Slot> slots)
    {
        var parts = new List<Part>(clip.Tracks.Length);
        foreach (var track in LimbSolver.Solve(clip, _root, named))
            if (named.TryGetValue(track.Target, out var target))
                parts.Add(new Part(track, PlaceOf(target, track.Channel, slots)));
        return parts.ToArray();
    }

    private int PlaceOf(Transform target, PoseChannel channel, List<Slot> slots)
    {
        if (_places.TryGetValue((target, channel), out var place))
            return place;
        slots.Add(new Slot(target, channel));
        return _places[(target, channel)] = slots.Count - 1;
    }

    private readonly record struct Part(ClipTrack Track, int Slot);

    /// <summary>One object in one respect.</summary>
    private struct Slot
    {
        public readonly Transform Target;
        public readonly PoseChannel Channel;
        public Vector4 Rest;

        /// <summary>The difference from the authored pose that all layers so far make.</summary>
        public Vector4 Value;

        public Vector4 Sum; // of the present layer
        public float Weight;

        public Slot(Transform target, PoseChannel channel)
        {
            Target = target;
            Channel = channel;
            Rest = channel switch
            {
                PoseChannel.Turn => target.LocalRotation.AsVector4(),
                PoseChannel.Move => new Vector4(target.LocalPosition, 0),
                PoseChannel.Scale => new Vector4(target.LocalScale, 0),
                PoseChannel.Shown => new Vector4(target.GameObject.ActiveSelf ? 1 : -1),
                _ => new Vector4(target.GetComponent<AlphaGroup>()?.Alpha ?? 1),
            };
        }

        public void Cover(float weight)
        {
            var rest = Math.Max(0, 1 - weight * Weight);
            if (Channel != PoseChannel.Turn)
            {
                Value = Value * rest + Sum * weight;
                return;
            }
            if (Vector4.Dot(Value, Sum) < 0)
                Sum = -Sum;
            Value = Vector4.Normalize(Value * rest + Sum * weight);
        }

        public readonly void Write()
        {
            if (!Target.Exists())
                return;
            switch (Channel)
            {
                case PoseChannel.Turn:
                    Target.LocalRotation = Rest.AsQuaternion() * Value.AsQuaternion();
                    break;
                case PoseChannel.Move:
                    Target.LocalPosition = (Rest + Value).AsVector3();
                    break;
                case PoseChannel.Scale:
                    Target.LocalScale = (Rest + Rest * Value).AsVector3();
                    break;
                case PoseChannel.Shown:
                    Target.GameObject.SetActive(MathF.Abs(Value.X) < 0.5f ? Rest.X > 0 : Value.X > 0);
                    break;
                default:
                    if (Target.GetComponent<AlphaGroup>() is { } group)
                        group.Alpha = Value.X + Rest.X;
                    break;
            }
        }
    }
}
