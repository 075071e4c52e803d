using Engine.Rendering;

namespace Korvath;

/// <summary>Shuts the player's eyes and opens them again. Look it up first while the cameras are as they should be: they are remembered then.</summary>
public class PlayerCameraStateController : Component
{
    public CameraItem mainCamera = new();
    public CameraItem weaponCamera = new();

    private static PlayerCameraStateController? _instance;

    public static PlayerCameraStateController? Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            _instance = GameObject.FindFirst<PlayerCameraStateController>();
            _instance.OrNone()?.InitDefaults();
            return _instance;
        }
    }

    public void SetBlindState()
    {
        mainCamera.Apply(mainCamera.blindSettings);
        weaponCamera.Apply(weaponCamera.blindSettings);
    }

    public void RestoreDefaultState()
    {
        mainCamera.Restore();
        weaponCamera.Restore();
    }

    public void InitDefaults()
    {
        mainCamera.Remember();
        weaponCamera.Remember();
    }

    public class CameraItem
    {
        [Optional] public Camera? camera;
        public CameraSettingsItem blindSettings = new();

        private CameraSettingsItem? _defaultSettings;

        public void Apply(CameraSettingsItem settings)
        {
            if (!camera.Exists())
                return;
            camera.Clear = settings.clearFlags;
            camera.Layers = settings.cullingMask;
        }

        internal void Remember()
        {
            if (camera.Exists())
                _defaultSettings = new CameraSettingsItem { clearFlags = camera.Clear, cullingMask = camera.Layers };
        }

        internal void Restore()
        {
            if (_defaultSettings is not null)
                Apply(_defaultSettings);
        }
    }

    public class CameraSettingsItem
    {
        public CameraClear clearFlags = CameraClear.Colour;
        public LayerMask cullingMask;
    }
}
