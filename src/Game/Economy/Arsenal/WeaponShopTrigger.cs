namespace Korvath;

/// <summary>The place before the arsenal's counter.</summary>
public class WeaponShopTrigger : AbstractShopTrigger
{
    public static WeaponShopTrigger? Instance => SceneInstance<WeaponShopTrigger>.Get();

    protected override string ShopTag => nameof(WeaponShopWindow);

    /// <summary>The first lesson leads the player here.</summary>
    public override bool CanNotTriggerEnter() => false;

    public override void OpenWindow()
    {
        base.OpenWindow();
        _tutorialManager?.NextStage<MainTutorial>(MainTutorial.Stage.OpenArsenal);
        _tutorialManager?.NextStage<WeaponSkinTutorial>(WeaponSkinTutorial.Stage.OpenArsenal);
        EndIntroduction();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        _tutorialManager?.NextStage<MainTutorial>(MainTutorial.Stage.BuyAmmo);
    }

    protected override AbstractDialog? OpenShop() => UIManager.WeaponShopWindow();

    protected override async Task Introduce()
    {
        if (await Introduce(WeaponSkinTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_WEAPON_SKIN) && inTrigger)
            _tutorialManager?.StartTutorial<WeaponSkinTutorial>();
        if (inTrigger)
            _tutorialManager?.NextStage<MainTutorial>(MainTutorial.Stage.WayToArsenal);
    }

    protected override string GetTutorialZoneKey() => "Arsenal";
}
