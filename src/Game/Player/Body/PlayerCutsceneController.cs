namespace Korvath;

/// <summary>Shows how the player teleports home: his arms press the device.</summary>
public class PlayerCutsceneController : BehaviourInstance<PlayerCutsceneController, PlayerCutsceneCreator>
{
    [Authored, Optional] private CutsceneArms? _teleportationArms;

    /// <summary>The film lasts for the seconds below; otherwise it ends with its clip.</summary>
    public bool useAnimationTime = true;
    public float animationTime = 5;

    /// <summary>Ends in every case: the way home waits for it.</summary>
    public async Task ShowTeleportation(GameObject player)
    {
        SpawnManager.Instance.OrNone()?.EndWaveImmediately();
        HideControls();
        WeaponCamera.Instance.OrNone()?.GameObject.SetActive(true);
        var weapons = WeaponItemsManager.Instance.OrNone();
        if (weapons?.currentWeaponItem.OrNone() is { } weapon)
            weapons.StopUseItemByItemID(weapon.itemData.itemID);
        PlayerWeaponHandsView.Instance.OrNone()?.Hide();
        if (_teleportationArms.OrNone() is { } arms)
        {
            PlayerWeaponHandsView.DrawWithHands(arms.Transform); // he may lie on the ground, which would hide half of them
            arms.UseItem();
        }
        await WaitAnimationEnd(_teleportationArms.OrNone()?.Animator);
    }

    /// <summary>Once nobody sees him: with his own hands he would have four.</summary>
    public void StopTeleportationCutscene()
    {
        _teleportationArms.OrNone()?.StopUseItem();
        PlayerWeaponHandsView.Instance.OrNone()?.Show();
    }

    private static void HideControls()
    {
        AimScreenView.Instance.OrNone()?.Hide();
        if (GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        hud.HideGUI(isDead: true);
        hud.SwitchView(hud.secretButton.view, false);
        hud.SwitchView(hud.nailButton.view, false);
    }

    private async Task WaitAnimationEnd(Animator? animator)
    {
        if (useAnimationTime)
        {
            await Wait.RealSeconds(animationTime);
            return;
        }
        do
            await Wait.Frame;
        while (animator.Exists() && animator.IsActiveAndEnabled && animator.GetState().NormalisedTime < 1);
    }
}

/// <summary>Makes a controller where the scene has no arms to show, so that the way home takes its time all the same.</summary>
public class PlayerCutsceneCreator : BaseInstanceCreator<PlayerCutsceneController>
{
    public override PlayerCutsceneController? NewInstance() =>
        new GameObject(nameof(PlayerCutsceneController)).Copy().AddComponent<PlayerCutsceneController>();
}
