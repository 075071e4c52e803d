using Engine.Platform;

namespace Engine.Storage;

/// <summary>What the device remembers between runs: for each key one whole number, one number or one text.
/// Reading another type gives the fallback. Changes reach the disk by themselves.</summary>
public static class Preferences
{
    private static PreferenceFile Present => Host.Current.System<PreferenceFile>();

    public static int GetInt(string key, int fallback = 0) => Present.Get(key) is int value ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) => Present.Get(key) is float value ? value : fallback;

    public static string GetText(string key, string fallback = "") => Present.Get(key) as string ?? fallback;

    public static void Set(string key, int value) => Present.Set(key, value);

    public static void Set(string key, float value) => Present.Set(key, value);

    public static void Set(string key, string value) => Present.Set(key, value);

    /// <summary>True for a value of any type.</summary>
    public static bool Has(string key) => Present.Get(key) is not null;

    public static void Delete(string key) => Present.Set(key, null);

    public static void DeleteAllBut(Predicate<string> stays) => Present.DeleteAllBut(stays);

    /// <summary>Brings all changes up to the end of this frame to the disk, together and without delay. Await it before
    /// telling anybody that something is safe: false if the disk refused, which is tried again until it succeeds.</summary>
    public static Task<bool> Write() => Present.Write();

    /// <summary>The disk refused the last write: if the program ended now, what has changed since would be lost.</summary>
    public static bool IsFailing => Present.IsFailing;

    /// <summary>Puts the copy that was kept before in the place of all values, if the caller can use it: for a start that can't read the present ones.</summary>
    public static bool GoBack(Func<bool> canUse) => Present.GoBack(canUse);
}
