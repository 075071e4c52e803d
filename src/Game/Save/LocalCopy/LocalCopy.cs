using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text.Json;

namespace Korvath;

/// <summary>The device's copy of the player's record.</summary>
internal static class LocalCopy
{
    private const string Key = "data.json";
    private const string DamagedKey = "data.json.damaged";

    public static bool Exists => Preferences.Has(Key);

    public static void Write(string encrypted) => Preferences.Set(Key, encrypted);

    public static void Delete() => Preferences.Delete(Key);

    /// <summary>A new player's record if there is none or none that can be read.</summary>
    public static SaveData Read(AuthorizationAccount account)
    {
        if (!Exists)
        {
            Log.Info("Create new local player!");
            return SaveData.Default(account);
        }

        var stored = Preferences.GetText(Key);
        if (TryRead(out var record, out var fault))
        {
            Log.Info("Load local save success!");
            return record;
        }
        if (Preferences.GoBack(() => TryRead(out record, out _)))
        {
            Log.Warning($"The player's record is damaged ({fault}); the one kept before takes its place.");
            return record!;
        }
        Log.Error(fault);
        Preferences.Set(DamagedKey, stored); // the next save writes over the original
        return SaveData.Default(account);
    }

    private static bool TryRead([NotNullWhen(true)] out SaveData? record, [NotNullWhen(false)] out string? fault)
    {
        (record, fault) = (null, null);
        try
        {
            record = SaveData.Parse(AESCryptography.FromAes256(Preferences.GetText(Key)));
            return true;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException or InvalidOperationException)
        {
            fault = error.Message;
            return false;
        }
    }
}
