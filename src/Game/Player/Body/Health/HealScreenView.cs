namespace Korvath;

/// <summary>The flash when the player gets health beyond his maximum.</summary>
public class HealScreenView : LingeringScreenView
{
    public static HealScreenView? Instance => SceneInstance<HealScreenView>.Get();
}
