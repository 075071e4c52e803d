namespace Korvath;

/// <summary>Starts the sound: loads the banks, finds the buses and sets the stored volumes. Holds all sound in the background, and
/// lowers the traders' voices and the portals' hum while a window asks for it.</summary>
public class MediaManager : Singleton<MediaManager>
{
    private const float Lowered = 0.3f;
    private const float LoweringSpeed = 10;
    private const float LongestLoop = 2.5f;

    /// <summary>Folders of sounds that come with the game.</summary>
    public List<string> BuiltInSoundBanks = [];

    /// <summary>Banks to look for in downloaded content.</summary>
    public List<string> SoundBankNamesFromDLC = [];

    /// <summary>Banks of downloaded content were added: who holds sounds sets them up again.</summary>
    [RunTime] public BindableEvent onSoundBanksUpdate = new();

    private SoundBus? _tradersBus;
    private SoundBus? _portalsBus;
    private float _tradersBusVolume;
    private float _portalsBusVolume;
    private Routine? _download;

    public SoundBus? musicBus { get; private set; }

    public SoundBus? sfxBus { get; private set; }

    /// <summary>The stored volumes are set.</summary>
    public bool IsInitialized { get; private set; }

    private static bool needMuteTraders => AbstractDialog.all.Exists(static window => window.needMuteTradersSound);

    private static bool needMutePortals => AbstractDialog.all.Exists(static window => window.needMutePortalsSound);

    public void SetVolume(SoundBus? bus, float volume)
    {
        if (bus is not null)
            bus.Volume = volume;
    }

    /// <summary>Ends a sound that might repeat for ever, 2.5 s from now.</summary>
    public void PreventInfiniteLooping(SoundInstance sound) => StartRoutine(StopLater(sound));

    public void StopSound(SoundInstance sound, SoundStop how) => sound.Stop(how);

    /// <summary>Before an advertisement; the game goes on sounding.</summary>
    public void MuteAll() { }

    public void UnmuteAll() { }

    protected override void AwakeSingleton() => StartRoutine(Begin());

    protected override void OnUpdate()
    {
        Lower(_tradersBus, ref _tradersBusVolume, needMuteTraders);
        Lower(_portalsBus, ref _portalsBusVolume, needMutePortals);
    }

    protected override void OnPaused(bool paused)
    {
        if (!IsInitialized)
            return;
        musicBus!.IsPaused = paused;
        sfxBus!.IsPaused = paused;
    }

    private static IEnumerator<Wait> StopLater(SoundInstance sound)
    {
        yield return Wait.Seconds(LongestLoop);
        sound.Stop(SoundStop.AtOnce);
    }

    private IEnumerator<Wait> Begin()
    {
        DLC_Unpacker.Instance.OrNone()?.onSoundDlcLoaded.Add(LoadDownloadedBanks);
        var banks = BuiltInSoundBanks.ConvertAll(Sounds.LoadBank);
        while (!banks.TrueForAll(static bank => bank.IsLoaded))
            yield return Wait.Frame;
        musicBus = Sounds.Bus("bus:/Music");
        sfxBus = Sounds.Bus("bus:/SFX");
        _tradersBus = Sounds.Bus("bus:/SFX/Traders");
        _portalsBus = Sounds.Bus("bus:/SFX/Portals");
        SetVolume(musicBus, PlayerLocalDataController.Instance.musicVolume.Value);
        SetVolume(sfxBus, PlayerLocalDataController.Instance.sfxVolume.Value);
        IsInitialized = true;
    }

    private void LoadDownloadedBanks()
    {
        StopRoutine(_download);
        _download = StartRoutine(TakeDownloadedBanks());
    }

    private IEnumerator<Wait> TakeDownloadedBanks()
    {
        foreach (var name in SoundBankNamesFromDLC)
        {
            if (DLC_Unpacker.Instance.OrNone()?.LoadSoundBank(name) is not { } packed)
                continue;
            var bank = Sounds.LoadBank(name, packed);
            while (!bank.IsLoaded)
                yield return Wait.Frame;
        }
        onSoundBanksUpdate.Raise();
    }

    /// <summary>From silence at first, so that the voices fade in when the game starts.</summary>
    private static void Lower(SoundBus? bus, ref float volume, bool isLowered)
    {
        volume = float.Lerp(volume, isLowered ? Lowered : 1, Time.Share(LoweringSpeed));
        if (bus is not null)
            bus.Volume = volume;
    }
}
