using System.Globalization;
using Engine.Platform;
using Engine.Scenes;
using Services.Web;

namespace Tests.Online;

/// <summary>Answers as the test says, one frame later, and notes who was asked.</summary>
internal sealed class ScriptedWeb : IWeb
{
    public List<string> Asked { get; } = [];

    /// <summary>Seconds by which the answers' dates differ from the device's.</summary>
    public double Ahead { get; set; }

    /// <summary>Lets the askers wait.</summary>
    public bool IsSilent { get; set; }

    public Func<string, WebAnswer>? Answer { get; set; }

    public async Task<WebAnswer> Get(string address, int mostBytes, CancellationToken cancelled)
    {
        Asked.Add(address);
        do
            await Wait.Frame;
        while (IsSilent && !cancelled.IsCancellationRequested);
        return Answer?.Invoke(address) ?? new WebAnswer(200, "ok"u8.ToArray(), Device.UtcNow.AddSeconds(Ahead).ToString("r", CultureInfo.InvariantCulture));
    }

    /// <summary>The file gets what the answer holds.</summary>
    public async Task<WebAnswer> Download(string address, string file, long mostBytes, Action<float>? progress, CancellationToken cancelled)
    {
        var answer = await Get(address, int.MaxValue, cancelled);
        File.WriteAllBytes(file, answer.Body);
        return answer;
    }
}
