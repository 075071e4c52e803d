namespace Korvath;

/// <summary>Home again: heals, builds in the first part, buys a pistol and finds the way to the first level. It goes on after a restart.</summary>
public class MainTutorial : AbstractTutorial
{
    private const int FirstStage = 4;
    private const int StageOfGear = 7;
    private const int StageOfArsenal = 12;
    private const int StageOfPortal = 18;
    private const int LastStage = 20;
    private const int Pistol = 7;
    private const int Body = (int)CarDetailType.Body;
    private const int MostHealth = 20;
    private const int EnoughArrows = 3;

    /// <summary>What each stage reports.</summary>
    private static readonly Dictionary<int, int[]> Steps = new()
    {
        [4] = [25, 26], [5] = [27, 28], [7] = [29, 30], [11] = [31, 32], [14] = [33], [15] = [34], [16] = [35], [17] = [36], [19] = [37], [20] = [38],
    };

    private static SaveData Record => PlayerDataManager.Data;

    private static bool HasPistol => Record.Items.IsItemPurchased(Pistol);

    private static bool IsAtCounter => WeaponShopTrigger.Instance.OrNone()?.inTrigger == true;

    /// <summary>He may walk away from the counter, whose button goes then.</summary>
    protected override bool HasLostTarget => base.HasLostTarget || stage == 13 && IsStageShown && !IsAtCounter;

    /// <summary>He may close windows: then he is led to them again.</summary>
    protected override int StageWithoutTarget => stage switch
    {
        9 or 10 => 8,
        13 => 12,
        14 or 15 => 13,
        19 => 18,
        _ => stage,
    };

    public override string GetStageEventName() => "Main";

    /// <summary>Goes on at the last place where nothing is half done.</summary>
    public override void Start(string? paramName)
    {
        TaskDisplayManager.Instance.OrNone()?.UpdateViewFull();
        var next = Saved.MainTutorialStage switch
        {
            < StageOfGear => FirstStage,
            < StageOfArsenal => StageOfGear,
            < 15 => StageOfArsenal,
            _ => StageOfPortal,
        };
        if (next < StageOfArsenal)
            Record.Details = 1;
        SetBody(isInstalled: next >= StageOfArsenal);
        if (next == StageOfArsenal)
            TakeBackPistol();
        isActiveNow = true;
        BeginStage(next);
        PlayerDataManager.Save();
    }

    public override bool OnProcessState()
    {
        if (AbstractCutsceneController.isCutsceneNow || LocationLoadManager.IsLoading || !ProcessStage())
            return true;
        foreach (var step in Steps.GetValueOrDefault(stage) ?? [])
            SendStageAnalytics(step);
        Saved.MainTutorialStage = stage;
        PlayerDataManager.Save();
        TutorialObjectDisabler.ForceUpdateAll();
        if (stage == LastStage)
            Finish();
        return false;
    }

    public override void OnCutsceneEnded()
    {
        if (isActiveNow && NextStage(4))
            UpdateState();
    }

    public override void Finish()
    {
        Saved.MainTutorialCompleted = true;
        Saved.MainTutorialPart2Completed = false;
        base.Finish();
    }

    protected override bool HasHappened() => stage switch
    {
        4 => IsFilmOver,
        6 => PlayerHealthController.Instance.OrNone() is { } player && player.HP.Health >= player.MaxHP,
        8 => UIManager.IsActiveWindow("CarDetailsWindow"),
        9 => CarBuildManager.Instance.OrNone()?.IsDetailCollected(Body) == true,
        10 => CarBuildManager.Instance.OrNone()?.IsDetailShown(Body) == true,
        12 => IsAtCounter && _guiManager?.showShopButton == true,
        13 => UIManager.IsActiveWindow("WeaponShopWindow"),
        14 or 15 => HasPistol,
        16 => !UIManager.IsActiveWindow("WeaponShopWindow"),
        _ => false,
    };

    /// <summary>False while something that it shows isn't there.</summary>
    private bool ProcessStage()
    {
        switch (stage)
        {
            case 4:
                StopMusic(0.5f);
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_PlayerReturnToBase);
                WeakenPlayer();
                _gameManager?.MoveToTargetPoint(TutorialObject.GetObjectTransform(TutorialPlaces.PrologueReturnToBase_PlayerPoint));
                return true;
            case 5:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.MAIN_TUTORIAL_NEW_1, "TUTORIAL_MAIN_NEED_TIME_MACHINE_JINGLE", delay: 2);
                return Hold();
            case 6:
                if (Record.Items.GetItemsCount(MedkitItemData.FirstAidKit) < 1)
                    Inventory.Instance.OrNone()?.AddItemCount(MedkitItemData.FirstAidKit, 1);
                return PointAt(ElementIds.MedkitButton, "MAIN_TUTORIAL_NEW_2", "TUTORIAL_AREA_SELECT") && Hold();
            case 7:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.MAIN_TUTORIAL_NEW_3, "TUTORIAL_MAIN_FIRST_DETAIL_JINGLE", delay: 1);
                Record.Details = Math.Max(1, Record.Details);
                Saved.MedicArrowShowCount = EnoughArrows;
                _musicManager?.PlayLocationMusic(LocationGroupType.Base, 0, LocationMusicType.AmbientTheme);
                return Hold();
            case 8:
                return Lead("MAIN_TUTORIAL_NEW_4", TutorialPlaces.TimeMachine);
            case 9:
                return PointInWindow(ElementIds.CarDetailBuyButton, "TUTORIAL_8", shade: true) && Hold();
            case 10:
                return PointInWindow(ElementIds.CarDetailInstallButton, "TUTORIAL_9", shade: true, delay: 1) && Hold();
            case 11:
                _guiManager?.CloseCarDetailsWindow();
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.TUTORIAL_10, "TUTORIAL_MAIN_GO_GET_GUN_JINGLE", delay: 1);
                return LetGo();
            case 12:
                return Lead("TUTORIAL_11", TutorialPlaces.WeaponShop);
            case 13:
                return PointAt(ElementIds.ShopButton, "TUTORIAL_11") && Hold();
            case 14:
                return PointInWindow(ElementIds.ShopBuyButton) && Hold();
            case 15:
                return PointInWindow(ElementIds.ShopAmmoButton);
            case 16:
                return PointInWindow(ElementIds.CloseShopButton) && Hold();
            case 17:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.TUTORIAL_12, "TUTORIAL_MAIN_GO_TO_PORTAL_JINGLE", delay: 1);
                return LetGo();
            case 18:
                return Lead("TUTORIAL_13", TutorialPlaces.MainPortal);
            case 19:
                return PointInWindow(ElementIds.LevelEnterButton);
            default:
                return true;
        }
    }

    private bool Lead(string task, string place)
    {
        Ask(task, place);
        return LetGo();
    }

    /// <summary>He has just fallen out of the air.</summary>
    private static void WeakenPlayer()
    {
        Record.Items.SetItemsCount(MedkitItemData.FirstAidKit, 0);
        if (PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        player.isDeadLastGame = player.usedMedkitLastGame = false;
        player.SetHealth(Math.Clamp(player.HP.Health, 2, MostHealth));
        player.SetArmor(0);
    }

    private static void SetBody(bool isInstalled)
    {
        Record.ProgressCar.Add(new CarSave(Body, 1, isInstalled, isInstalled));
        CarBuildManager.Instance.OrNone()?.InitDetailsData();
        CarBuildManager.Instance.OrNone()?.UpdateView();
    }

    /// <summary>He buys it again, and loses nothing by it.</summary>
    private static void TakeBackPistol()
    {
        if (Inventory.Instance.OrNone() is not { } inventory || inventory.GetItemDataByItemID(Pistol) is not WeaponItemData pistol || !HasPistol)
            return;
        if (inventory.IsAtHand(pistol))
        {
            inventory.StopUseItemByID(Pistol);
            inventory.RemoveItemFromShortcut(pistol.availableShortcut);
            WeaponItemsManager.Instance.OrNone()?.UpdateWeaponsInSlots();
        }
        inventory.RemoveItem(pistol);
        Record.Money += pistol.priceItem;
        Log.Info("MAIN TUTORIAL: tutorial weapon removed & refunded successfully");
    }
}
