using Engine.Content;

namespace Engine.Audio.Synthesis;

/// <summary>A pitch or cutoff in hertz that moves through its values in even time, as an ear hears it: by ratio.</summary>
internal readonly struct Glide(params float[] values)
{
    public bool IsSteady => values.Length == 1;

    /// <summary>The value at a share of the whole time, 0 to 1.</summary>
    public float At(float share)
    {
        if (values.Length == 1)
            return values[0];
        var place = Math.Clamp(share, 0, 1) * (values.Length - 1);
        var step = Math.Min((int)place, values.Length - 2);
        return values[step] * MathF.Pow(values[step + 1] / values[step], place - step);
    }

    /// <summary>Reads hertz and names of notes: "190 55", "A3 E4".</summary>
    public static bool TryParse(string text, out Glide glide)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var read = new float[parts.Length];
        glide = new Glide(read);
        for (var i = 0; i < parts.Length; i++)
            if (!WrittenNumber.TryRead(parts[i], out read[i]) && !Note.TryParse(parts[i], out read[i])
                || !(read[i] > 0 && read[i] < Samples.Rate))
                return false;
        return parts.Length > 0;
    }
}
