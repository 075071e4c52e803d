using Engine.Audio.Recipes;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Audio;

/// <summary>Plays sound events and hands out buses and banks.</summary>
public static class Sounds
{
    private static AudioSystem System => Host.Current.System<AudioSystem>();

    /// <summary>A playable instance; one that does nothing if the event is not valid.</summary>
    public static SoundInstance Create(SoundReference sound) => System.Create(sound);

    /// <summary>Plays an event once, without a place. A loop sounds for one pass.</summary>
    public static void Play(SoundReference sound) => System.PlayOnce(sound, null, null);

    /// <summary>Plays an event once at a point of the world.</summary>
    public static void Play(SoundReference sound, Vector3 at) => System.PlayOnce(sound, at, null);

    /// <summary>Plays an event once, moving with an object; it stays at the last place when the object goes.</summary>
    public static void Play(SoundReference sound, GameObject? attachedTo) =>
        System.PlayOnce(sound, attachedTo.Exists() ? attachedTo.Transform.Position : null, attachedTo.OrNone());

    /// <summary>The bus of a path such as "bus:/SFX/Traders", which lies below "bus:/SFX".</summary>
    public static SoundBus Bus(string path) => System.Buses.Find(path);

    /// <summary>Reads a folder below "sounds" in the background and prepares what it holds.</summary>
    public static SoundBank LoadBank(string folder) => System.Library.LoadBank(folder);

    /// <summary>Reads a packed bank in the background: one text, <c>bank</c>, with recipes that carry their names. Its sounds replace those of the same name for instances made from then on.</summary>
    public static SoundBank LoadBank(string name, byte[] packed) => System.Library.LoadBank(name, packed);

    /// <summary>A value by the chance of sounds, which is their own: what is heard never changes what happens.</summary>
    public static float Range(float least, float most) => System.Chance.NextSingle() * (most - least) + least;

    internal static Recipe? Find(SoundReference sound) =>
        sound.IsEmpty ? null : Host.Current?.FindSystem<AudioSystem>()?.Library.Find(sound.Id!);
}
