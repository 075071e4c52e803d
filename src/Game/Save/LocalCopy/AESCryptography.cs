using System.Buffers;
using System.Security.Cryptography;
using System.Text;

namespace Korvath;

/// <summary>Hides texts with a key that each device makes for itself. A text is the cipher and then its vector, as Base64.</summary>
public static class AESCryptography
{
    private const string KeyName = "KK";
    private const int KeyLength = 32;
    private const int VectorLength = 16;

    /// <summary>Makes a new key if there is none, or if the stored one is damaged: nothing could be saved with that.</summary>
    public static void GenerateAndSaveKey()
    {
        if (StoredKey() is null)
            Preferences.Set(KeyName, Convert.ToBase64String(RandomNumberGenerator.GetBytes(KeyLength)));
    }

    public static string ToAes256(string text)
    {
        GenerateAndSaveKey();
        using var aes = Aes.Create();
        aes.Key = StoredKey()!;
        Span<byte> vector = stackalloc byte[VectorLength];
        RandomNumberGenerator.Fill(vector);

        // Borrowed, for arrays of this size would make the garbage collector halt a fight.
        var plain = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(text.Length));
        var length = Encoding.UTF8.GetBytes(text, plain);
        var framed = ArrayPool<byte>.Shared.Rent(aes.GetCiphertextLengthCbc(length) + VectorLength);
        length = aes.EncryptCbc(plain.AsSpan(0, length), vector, framed);
        vector.CopyTo(framed.AsSpan(length));
        var written = Convert.ToBase64String(framed, 0, length + VectorLength);
        ArrayPool<byte>.Shared.Return(plain, clearArray: true);
        ArrayPool<byte>.Shared.Return(framed);
        return written;
    }

    /// <summary>Throws <see cref="CryptographicException"/> or <see cref="FormatException"/> for what this device can't read.</summary>
    public static string FromAes256(string text)
    {
        var bytes = Convert.FromBase64String(text);
        if (bytes.Length <= VectorLength)
            throw new CryptographicException("The text is too short.");
        using var aes = Aes.Create();
        aes.Key = StoredKey() ?? throw new CryptographicException("The key is missing.");
        var plain = aes.DecryptCbc(bytes.AsSpan(0, bytes.Length - VectorLength), bytes.AsSpan(bytes.Length - VectorLength));
        return Encoding.UTF8.GetString(plain).TrimStart('\uFEFF');
    }

    private static byte[]? StoredKey()
    {
        var key = new byte[KeyLength];
        return Convert.TryFromBase64String(Preferences.GetText(KeyName), key, out var length) && length == KeyLength ? key : null;
    }
}
