namespace Korvath;

/// <summary>Home again: heals, builds in the first part, buys a pistol and finds the way to the first level. It goes on after a restart.</summary>
public class MainTutorial : AbstractTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int ReturnFilm = 4;
        public const int Welcome = 5;
        public const int Medkit = 6;
        public const int FirstGear = 7;
        public const int WayToMachine = 8;
        public const int BuyBody = 9;
        public const int InstallBody = 10;
        public const int SendForGun = 11;
        public const int WayToArsenal = 12;
        public const int OpenArsenal = 13;
        public const int BuyPistol = 14;
        public const int BuyAmmo = 15;
        public const int LeaveArsenal = 16;
        public const int SendToPortal = 17;
        public const int WayToPortal = 18;
        public const int ChooseLevel = 19;
        public const int End = 20;
    }

    private const int Pistol = 7;
    private const int Body = (int)CarDetailType.Body;
    private const int MostHealth = 20;
    private const int EnoughArrows = 3;

    /// <summary>What each stage reports.</summary>
    private static readonly Dictionary<int, int[]> Steps = new()
    {
        [Stage.ReturnFilm] = [25, 26],
        [Stage.Welcome] = [27, 28],
        [Stage.FirstGear] = [29, 30],
        [Stage.SendForGun] = [31, 32],
        [Stage.BuyPistol] = [33],
        [Stage.BuyAmmo] = [34],
        [Stage.LeaveArsenal] = [35],
        [Stage.SendToPortal] = [36],
        [Stage.ChooseLevel] = [37],
        [Stage.End] = [38],
    };

    private static SaveData Record => PlayerDataManager.Data;

    private static bool HasPistol => Record.Items.IsItemPurchased(Pistol);

    private static bool IsAtCounter => WeaponShopTrigger.Instance.OrNone()?.inTrigger == true;

    /// <summary>He may walk away from the counter, whose button goes then.</summary>
    protected override bool HasLostTarget => base.HasLostTarget || stage == Stage.OpenArsenal && IsStageShown && !IsAtCounter;

    /// <summary>He may close windows: then he is led to them again.</summary>
    protected override int StageWithoutTarget => stage switch
    {
        Stage.BuyBody or Stage.InstallBody => Stage.WayToMachine,
        Stage.OpenArsenal => Stage.WayToArsenal,
        Stage.BuyPistol or Stage.BuyAmmo => Stage.OpenArsenal,
        Stage.ChooseLevel => Stage.WayToPortal,
        _ => stage,
    };

    public override string GetStageEventName() => "Main";

    /// <summary>Goes on at the last place where nothing is half done.</summary>
    public override void Start(string? paramName)
    {
        TaskDisplayManager.Instance.OrNone()?.UpdateViewFull();
        var next = Saved.MainTutorialStage switch
        {
            < Stage.FirstGear => Stage.ReturnFilm,
            < Stage.WayToArsenal => Stage.FirstGear,
            < Stage.BuyAmmo => Stage.WayToArsenal,
            _ => Stage.WayToPortal,
        };
        if (next < Stage.WayToArsenal)
            Record.Details = 1;
        SetBody(isInstalled: next >= Stage.WayToArsenal);
        if (next == Stage.WayToArsenal)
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
        if (stage == Stage.End)
            Finish();
        return false;
    }

    /// <summary>The last film of the escape may end here, too, before that of the return has begun.</summary>
    public override void OnCutsceneEnded()
    {
        if (isActiveNow && IsStageShown && NextStage(Stage.ReturnFilm))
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
        Stage.ReturnFilm => IsFilmOver,
        Stage.Medkit => PlayerHealthController.Instance.OrNone() is { } player && player.HP.Health >= player.MaxHP,
        Stage.WayToMachine => UIManager.IsActiveWindow("CarDetailsWindow"),
        Stage.BuyBody => CarBuildManager.Instance.OrNone()?.IsDetailCollected(Body) == true,
        Stage.InstallBody => CarBuildManager.Instance.OrNone()?.IsDetailShown(Body) == true,
        Stage.WayToArsenal => IsAtCounter && _guiManager?.showShopButton == true,
        Stage.OpenArsenal => UIManager.IsActiveWindow("WeaponShopWindow"),
        Stage.BuyPistol or Stage.BuyAmmo => HasPistol,
        Stage.LeaveArsenal => !UIManager.IsActiveWindow("WeaponShopWindow"),
        _ => false,
    };

    /// <summary>False while something that it shows isn't there.</summary>
    private bool ProcessStage()
    {
        switch (stage)
        {
            case Stage.ReturnFilm:
                StopMusic(0.5f);
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_PlayerReturnToBase);
                WeakenPlayer();
                _gameManager?.MoveToTargetPoint(TutorialObject.GetObjectTransform(TutorialPlaces.PrologueReturnToBase_PlayerPoint));
                return true;
            case Stage.Welcome:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.MAIN_TUTORIAL_NEW_1, "TUTORIAL_MAIN_NEED_TIME_MACHINE_JINGLE", delay: 2);
                return Hold();
            case Stage.Medkit:
                if (Record.Items.GetItemsCount(MedkitItemData.FirstAidKit) < 1)
                    Inventory.Instance.OrNone()?.AddItemCount(MedkitItemData.FirstAidKit, 1);
                return PointAt(ElementIds.MedkitButton, "MAIN_TUTORIAL_NEW_2", "TUTORIAL_AREA_SELECT") && Hold();
            case Stage.FirstGear:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.MAIN_TUTORIAL_NEW_3, "TUTORIAL_MAIN_FIRST_DETAIL_JINGLE", delay: 1);
                Record.Details = Math.Max(1, Record.Details);
                Saved.MedicArrowShowCount = EnoughArrows;
                _musicManager?.PlayLocationMusic(LocationGroupType.Base, 0, LocationMusicType.AmbientTheme);
                return Hold();
            case Stage.WayToMachine:
                return Lead("MAIN_TUTORIAL_NEW_4", TutorialPlaces.TimeMachine);
            case Stage.BuyBody:
                return PointInWindow(ElementIds.CarDetailBuyButton, "TUTORIAL_8", shade: true) && Hold();
            case Stage.InstallBody:
                return PointInWindow(ElementIds.CarDetailInstallButton, "TUTORIAL_9", shade: true, delay: 1) && Hold();
            case Stage.SendForGun:
                _guiManager?.CloseCarDetailsWindow();
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.TUTORIAL_10, "TUTORIAL_MAIN_GO_GET_GUN_JINGLE", delay: 1);
                return LetGo();
            case Stage.WayToArsenal:
                return Lead("TUTORIAL_11", TutorialPlaces.WeaponShop);
            case Stage.OpenArsenal:
                return PointAt(ElementIds.ShopButton, "TUTORIAL_11") && Hold();
            case Stage.BuyPistol:
                return PointInWindow(ElementIds.ShopBuyButton) && Hold();
            case Stage.BuyAmmo:
                return PointInWindow(ElementIds.ShopAmmoButton);
            case Stage.LeaveArsenal:
                return PointInWindow(ElementIds.CloseShopButton) && Hold();
            case Stage.SendToPortal:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.TUTORIAL_12, "TUTORIAL_MAIN_GO_TO_PORTAL_JINGLE", delay: 1);
                return LetGo();
            case Stage.WayToPortal:
                return Lead("TUTORIAL_13", TutorialPlaces.MainPortal);
            case Stage.ChooseLevel:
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

    /// <summary>He has just fallen out of the air: little health, no armour, no medkit.</summary>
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

    /// <summary>Pays its price back, so that he can buy it again.</summary>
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
