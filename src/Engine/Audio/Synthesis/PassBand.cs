using System.Buffers;
using Engine.Content;

namespace Engine.Audio.Synthesis;

/// <summary>A filter as authored: "low 6000 700" closes from 6000 to 700 hertz.</summary>
internal readonly record struct PassBand(FilterKind Kind, Glide Cutoff)
{
    private const int Step = 32; // samples between two cutoffs
    private const int Settled = Samples.Rate / 2; // after these samples nobody hears how a filter began
    private const float NoPeak = 0.707f;

    /// <summary>The attribute "pass": one filter, or several with commas between them.</summary>
    public static IReadOnlyList<PassBand> ReadAll(ContentNode node)
    {
        var passes = new List<PassBand>();
        foreach (var text in node.Text("pass")?.Split(',', StringSplitOptions.TrimEntries) ?? [])
            if (Read(text) is { } pass)
                passes.Add(pass);
            else
                node.Report($"pass: '{text}' is neither low, band nor high with frequencies");
        return passes;
    }

    private static PassBand? Read(string text)
    {
        var split = text.IndexOf(' ');
        return split > 0 && Enum.TryParse<FilterKind>(text[..split], ignoreCase: true, out var kind) && Glide.TryParse(text[split..], out var cutoff)
            ? new PassBand(kind, cutoff)
            : null;
    }

    /// <summary>Filters in place. The cutoff runs its whole way from the first sample to the last.</summary>
    /// <param name="brightness">By which all cutoffs lie higher than authored.</param>
    /// <param name="isEndless">The last sample leads on to the first, so the filter comes from there.</param>
    public void Apply(Span<float> samples, float sharpness, float brightness, bool isEndless)
    {
        var filter = new Filter(Kind, sharpness > 0 ? sharpness : NoPeak);
        filter.Tune(Cutoff.At(0) * brightness);
        if (isEndless)
        {
            var count = Math.Min(samples.Length, Settled);
            var rented = ArrayPool<float>.Shared.Rent(count);
            samples[^count..].CopyTo(rented);
            Pass(ref filter, rented.AsSpan(0, count), samples.Length - count, samples.Length, brightness);
            ArrayPool<float>.Shared.Return(rented);
        }
        Pass(ref filter, samples, 0, samples.Length, brightness);
    }

    private void Pass(ref Filter filter, Span<float> samples, int start, int whole, float brightness)
    {
        for (var i = 0; i < samples.Length; i += Step)
        {
            if (!Cutoff.IsSteady)
                filter.Tune(Cutoff.At((float)(start + i) / whole) * brightness);
            filter.Pass(samples[i..Math.Min(i + Step, samples.Length)]);
        }
    }
}
