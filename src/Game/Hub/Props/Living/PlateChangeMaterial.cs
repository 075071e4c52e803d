using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: the gates themselves show it: <see cref="AbstractDoorItem"/>. A plate that shows whether the doors are shut: during a wave they are.</summary>
public class PlateChangeMaterial : Component
{
    public Material openDoorMaterial;
    public Material closeDoorMaterial;
    [OnSameElement] public Renderer plate;
    [Optional] public WorldText? textMesh;
    public bool useLocalizationKey;
    [TextKey] public string localizationKey = "";

    private static GameplayManager? _gameplayManager => GameplayManager.Instance.OrNone();

    protected override void OnEnabled()
    {
        _gameplayManager?.OnWaveStateChanged.Add(Show);
        if (useLocalizationKey && textMesh.Exists())
            textMesh.Content = Localization.Instance.GetTextByKey(localizationKey) ?? "";
    }

    protected override void OnDisabled() => _gameplayManager?.OnWaveStateChanged.Remove(Show);

    private void Show(bool isWave) => plate.SharedMaterial = isWave ? closeDoorMaterial : openDoorMaterial;
}
