using Engine.Audio.Mixing;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Audio.Playing;

/// <summary>Where the player hears from: the place of the camera that draws the world.</summary>
internal readonly struct Ear
{
    private const float WidestPan = 0.85f;   // both ears always hear a little
    private const float BehindClearness = 0.6f;
    private const float FarClearness = 0.25f;

    private readonly Vector3 _position;
    private readonly Quaternion _toOwn;

    private Ear(Camera? camera)
    {
        _position = camera?.DrawnPosition ?? Vector3.Zero;
        _toOwn = camera is null ? Quaternion.Identity : Quaternion.Inverse(camera.DrawnRotation);
    }

    public static Ear OfWorldCamera() => new(Camera.Main.OrNone() ?? GameObject.FindFirst<Camera>().OrNone());

    /// <summary>The share of a sound's volume that arrives.</summary>
    public float Nearness(Voice voice)
    {
        if (voice.Position is not { } position)
            return 1;
        var (near, far) = (voice.Recipe.Near, voice.Recipe.Far);
        var distance = Vector3.Distance(position, _position);
        if (distance <= near)
            return 1;
        // As the inverse of the distance, shifted so that it ends at the far border.
        return distance >= far ? 0 : (near / distance - near / far) / (1 - near / far);
    }

    public Hearing Hear(Voice voice, float nearness)
    {
        var volume = voice.Volume * nearness;
        if (voice.Position is not { } position)
            return new Hearing(volume, volume, voice.Rate, 1);

        var way = Vector3.Transform(position - _position, _toOwn);
        var distance = way.Length();
        // A sound that is very near is heard by both ears.
        var direction = way / Math.Max(distance, voice.Recipe.Near / 2 + 0.01f);
        var (right, left) = MathF.SinCos((direction.X * WidestPan + 1) * MathF.PI / 4);
        var clearness = float.Lerp(FarClearness, 1, MathF.Sqrt(nearness)) * float.Lerp(1, BehindClearness, Math.Max(0, -direction.Z));
        return new Hearing(volume * left * MathF.Sqrt(2), volume * right * MathF.Sqrt(2), voice.Rate, clearness);
    }
}
