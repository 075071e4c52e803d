namespace Korvath;

/// <summary>A level in the tester's lists, with the buttons that its list gives it.</summary>
public class LocationCheatView : Component
{
    public Text nameText;
    public Image image;
    [Optional] public Button unlock;
    [Optional] public Button addCheakPoint;
    [Optional] public Button resetSecrets;

    private LocationDataContainer _data;
    private LocationGroupType _type;

    private static Locations Saved => PlayerDataManager.Data.Locations;

    private bool CanAddCheckpoint => _data is { hasStoryMode: true, storyModeLocationData: { } story }
        && Saved.GetStoryWavesOnLevel(_type, _data.serialNumber) <= story.zombieWaves.Count;

    public void Init(LocationDataContainer data, LocationGroupType type)
    {
        (_data, _type) = (data, type);
        unlock.OrNone()?.Clicked.Add(OnUnlock);
        addCheakPoint.OrNone()?.Clicked.Add(OnAddCheckpoint);
        resetSecrets.OrNone()?.Clicked.Add(OnResetSecrets);
        UpdateView();
    }

    public void UpdateView()
    {
        image.SetAddressableSprite(_data.previewSpriteName);
        nameText.Content = Localization.Instance.GetTextByKey(_data.localizationKey) ?? _data.levelName;
        unlock.OrNone()?.GameObject.SetActive(!Saved.IsLevelOpened(_type, _data.serialNumber));
        addCheakPoint.OrNone()?.GameObject.SetActive(CanAddCheckpoint);
    }

    /// <summary>The level's secret rooms are full again.</summary>
    public void OnResetSecrets()
    {
        foreach (var secret in SecretsManager.Instance.OrNone()?.GetSecretsLootData(_data.globalSerialNumber) ?? [])
            SecretsCheatMenu.Reset(secret.secretId);
    }

    private void OnUnlock()
    {
        _data.isOpened = true;
        Saved.SetLevelOpened(_type, _data.serialNumber, true);
        UpdateView();
    }

    /// <summary>One wave on. The game counts in memory too, and writes its own number back at the next checkpoint.</summary>
    private void OnAddCheckpoint()
    {
        var serial = _data.serialNumber;
        Saved.SetStoryWavesOnLevels(_type, serial, Saved.GetStoryWavesOnLevel(_type, serial) + 1);
        if (LocationManager.Instance.OrNone()?.GetLocationGroupData(_type) is { } group && serial < group.storyWavesOnLevels.Length)
            group.storyWavesOnLevels[serial]++;
        UpdateView();
    }
}
