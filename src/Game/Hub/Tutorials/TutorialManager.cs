namespace Korvath;

/// <summary>Knows which tutorial runs and which are done.</summary>
public partial class TutorialManager : Component
{
    public static TutorialManager? Instance => SceneInstance<TutorialManager>.Get();

    /// <summary>The tutorials without which the player doesn't know the base yet.</summary>
    public static bool isBasicTutorialsCompleted => true;

    public static bool isRoguelikeWeaponTutorialCompleted => true;

    public static bool isRoguelikePerksTutorialCompleted => true;

    /// <summary>The first fight of a new player runs, which takes place in the hub too.</summary>
    public static bool isStartTutorialBattle => false;

    public bool IsAnyTutorialNow => false;

    /// <summary>The first tutorial of this class runs now.</summary>
    public bool IsActiveNow<T>() => false;

    /// <summary>The stage of a tutorial; 0 while it doesn't run.</summary>
    public int GetCurrentStage<T>() => 0;

    /// <summary>Moves a running tutorial on, if it stands at this stage.</summary>
    public bool NextStage<T>(int fromStage) => false;

    /// <summary>The player was hurt.</summary>
    public void OnPlayerGetDamage() { }

    /// <summary>Until the arrow can be drawn, its few showings are kept.</summary>
    public static bool CanShowMedicArrow => false;

    public void ShowMedicArrow() { }

    public void HideMedicArrow() { }
}
