using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Turns "this hand stands at that point of the figure" into rotations of the two joints above the hand.</summary>
internal static class LimbSolver
{
    private const float MomentsPerSecond = 30;

    /// <summary>The clip's tracks with all places solved. This takes a while, so figures of one model share the result.</summary>
    public static ClipTrack[] Solve(Clip clip, Transform root, Dictionary<string, Transform> named)
    {
        if (!Array.Exists(clip.Tracks, track => track.Channel == PoseChannel.Place))
            return clip.Tracks;
        var figure = root.GameObject.GetComponentBelow<FigureRenderer>(withHidden: true);
        if (figure?.Mesh is not { } mesh)
            return SolveAll(clip, root, named);
        return clip.Solved.GetValue(mesh, _ => SolveAll(clip, figure.Transform, named));
    }

    private static ClipTrack[] SolveAll(Clip clip, Transform figure, Dictionary<string, Transform> named)
    {
        var solved = new Dictionary<(string, PoseChannel), ClipTrack>();
        foreach (var track in clip.Tracks)
            if (track.Channel != PoseChannel.Place)
                solved[(track.Target, track.Channel)] = track;
        foreach (var way in clip.Tracks)
            if (way.Channel == PoseChannel.Place && named.TryGetValue(way.Target, out var hand) && Limb(hand, figure) is { } limb)
                foreach (var track in SolveOne(clip, way, limb))
                    solved[(track.Target, track.Channel)] = track;
        return solved.Values.ToArray();
    }

    /// <summary>From the figure down to the hand; none if the hand has no two joints above it.</summary>
    private static List<Transform>? Limb(Transform hand, Transform figure)
    {
        var limb = new List<Transform>();
        for (var at = hand; at is not null && at != figure; at = at.Parent!)
            limb.Insert(0, at);
        return limb.Count >= 3 ? limb : null;
    }

    private static ClipTrack[] SolveOne(Clip clip, ClipTrack way, List<Transform> limb)
    {
        var links = limb.ConvertAll(joint => new Link(joint, clip.Tracks));
        var (upper, lower) = (links[^3], links[^2]);
        var count = Math.Max(1, (int)MathF.Ceiling(clip.Length * MomentsPerSecond));
        var (upperKeys, lowerKeys) = (new ClipKey[count + 1], new ClipKey[count + 1]);
        for (var i = 0; i <= count; i++)
        {
            var moment = i / (float)count;
            var (above, below) = Reach(links, moment, way.At(moment).AsVector3());
            upperKeys[i] = KeyOf(upper, above, moment, i > 0 ? upperKeys[i - 1] : null);
            lowerKeys[i] = KeyOf(lower, below, moment, i > 0 ? lowerKeys[i - 1] : null);
        }
        return
        [
            new ClipTrack(upper.Name, PoseChannel.Turn, upperKeys, clip.IsLooping, isRotation: true),
            new ClipTrack(lower.Name, PoseChannel.Turn, lowerKeys, clip.IsLooping, isRotation: true),
        ];
    }

    /// <summary>The local rotations of both joints that bring the hand to a point. They start from the clip's own pose, which so chooses where the elbow points.</summary>
    private static (Quaternion Upper, Quaternion Lower) Reach(List<Link> links, float moment, Vector3 goal)
    {
        var (position, rotation) = (Vector3.Zero, Quaternion.Identity);
        foreach (var link in links.SkipLast(3))
            link.Follow(moment, ref position, ref rotation);
        var before = rotation;
        links[^3].Follow(moment, ref position, ref rotation);
        var (shoulder, upper) = (position, rotation);
        links[^2].Follow(moment, ref position, ref rotation);
        var (elbow, lower) = (position, rotation);
        links[^1].Follow(moment, ref position, ref rotation);
        var hand = position;

        var (first, second) = (Vector3.Distance(shoulder, elbow), Vector3.Distance(elbow, hand));
        var reach = Math.Clamp(Vector3.Distance(shoulder, goal), MathF.Abs(first - second) + 0.001f, first + second - 0.001f);
        var bend = MathF.Acos(Math.Clamp((first * first + second * second - reach * reach) / (2 * first * second), -1, 1));
        var present = Turn.Between(shoulder - elbow, hand - elbow) * Turn.ToRadians;
        var axis = Vector3.Cross(shoulder - elbow, hand - elbow);
        axis = axis.LengthSquared() > 1e-6f ? Vector3.Normalize(axis) : Vector3.Transform(Vector3.UnitX, lower);

        var fold = Quaternion.CreateFromAxisAngle(axis, bend - present);
        hand = elbow + Vector3.Transform(hand - elbow, fold);
        var swing = Turn.FromTo(hand - shoulder, goal - shoulder);
        return (Quaternion.Inverse(before) * swing * upper, Quaternion.Inverse(upper) * fold * lower);
    }

    private static ClipKey KeyOf(Link link, Quaternion local, float moment, ClipKey? before)
    {
        var value = (Quaternion.Inverse(link.Rotation) * local).AsVector4();
        return new ClipKey(moment, before is { } last && Vector4.Dot(last.Value, value) < 0 ? -value : value, EasingType.linear);
    }

    /// <summary>A joint of the limb with what the clip itself does to it.</summary>
    private sealed class Link(Transform joint, ClipTrack[] tracks)
    {
        private readonly Vector3 _position = joint.LocalPosition;
        private readonly ClipTrack? _turn = Array.Find(tracks, track => track.Channel == PoseChannel.Turn && track.Target == joint.GameObject.Name);
        private readonly ClipTrack? _move = Array.Find(tracks, track => track.Channel == PoseChannel.Move && track.Target == joint.GameObject.Name);

        public string Name => joint.GameObject.Name;

        public Quaternion Rotation { get; } = joint.LocalRotation;

        public void Follow(float moment, ref Vector3 position, ref Quaternion rotation)
        {
            position += Vector3.Transform(_position + (_move?.At(moment).AsVector3() ?? Vector3.Zero), rotation);
            rotation *= Rotation * (_turn?.At(moment).AsQuaternion() ?? Quaternion.Identity);
        }
    }
}
