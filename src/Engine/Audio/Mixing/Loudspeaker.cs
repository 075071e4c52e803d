using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Audio.Synthesis;
using Engine.Platform;
using Engine.Scenes;
using SDL;
using static SDL.SDL3;

namespace Engine.Audio.Mixing;

/// <summary>The machine's sound output. Without one the game goes on silently and looks again now and then.</summary>
internal sealed unsafe class Loudspeaker : IDisposable
{
    private const float RetrySeconds = 5;
    private const int LargestPart = 1024; // frames

    private readonly Mixer _mixer;
    private readonly float[] _part = new float[LargestPart * 2];
    private readonly bool _hasSystem;
    private GCHandle _self;
    private SDL_AudioStream* _stream;
    private double _nextTry;

    public Loudspeaker(Mixer mixer)
    {
        _mixer = mixer;
        _self = GCHandle.Alloc(this);
        _hasSystem = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Open();
    }

    public bool IsOpen => _stream is not null;

    /// <summary>Tries again every few seconds while there is no device.</summary>
    public void KeepOpen()
    {
        if (!IsOpen && Time.RealNow >= _nextTry)
            Open();
    }

    public void Dispose()
    {
        if (IsOpen)
            SDL_DestroyAudioStream(_stream);
        if (_hasSystem)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _self.Free();
    }

    private void Open()
    {
        _nextTry = Time.RealNow + RetrySeconds;
        if (!_hasSystem)
            return;
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Samples.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, GCHandle.ToIntPtr(_self));
        if (IsOpen)
            SDL_ResumeAudioStreamDevice(_stream);
        else
            Log.Once(LogLevel.Info, $"No sound output: {SDL_GetError()}");
    }

    /// <summary>The device's own thread asks for more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int bytes, int total)
    {
        var speaker = (Loudspeaker)GCHandle.FromIntPtr(self).Target!;
        for (var frames = bytes / (2 * sizeof(float)); frames > 0;)
        {
            var part = speaker._part.AsSpan(0, Math.Min(frames, LargestPart) * 2);
            speaker._mixer.Mix(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
            frames -= part.Length / 2;
        }
    }
}
