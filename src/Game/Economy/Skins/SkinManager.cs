namespace Korvath;

/// <summary>Weapon skins and their collected parts.</summary>
public partial class SkinManager : Component
{
    public static SkinManager? Instance => SceneInstance<SkinManager>.Get();
}
