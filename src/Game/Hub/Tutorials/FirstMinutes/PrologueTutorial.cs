using Engine.Audio;

namespace Korvath;

/// <summary>From waking up in the overrun base to the escape from it.</summary>
public partial class PrologueTutorial : AbstractTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int IntroFilm = 1;
        public const int WakingFilm = 2;
        public const int Greeting = 3;
        public const int FirstControl = 4;
        public const int SecondControl = 5;
        public const int WayOutOfRoom = 6;
        public const int WayToArmory = 7;
        public const int Aim = 8;
        public const int ArmoryFight = 9;
        public const int WayToStorage = 10;
        public const int StorageFilm = 11;
        public const int StorageFight = 12;
        public const int CollapseFilm = 13;
        public const int WayToHangar = 14;
        public const int RobotFilm = 15;
        public const int WayToCannon = 16;
        public const int CannonFilm = 17;
        public const int WayToMachine = 18;
        public const int EscapeFilm = 19;
    }

    private const float CutOfLastFilm = 2;
    private const float DustSettles = 1;
    private const float HudFades = 0.5f;

    /// <summary>What each stage reports; the numbers go on through the main tutorial.</summary>
    private static readonly int[][] Steps =
        [[], [1], [2, 3], [4], [5], [], [6], [7], [8], [9, 10], [11], [12], [13, 14], [15, 16], [17], [18], [19], [20, 21], [22], [23, 24]];

    private bool _isAdditionalZombiesSpawned;
    private bool _isGearFound;
    private Routine? _finishing;

    private static PrologueMissionData? Data => _tutorialManager?.prologueMissionData;

    private static Storage.StoredBool HasSeenFirstFilm => PlayerLocalDataController.Instance.HasSeenFirstFilm;

    private static PrologueMission? Mission => _gameManager?.mission.OrNone() as PrologueMission;

    /// <summary>The first corridor has a bend, and who followed a mark behind its wall stood before that with his back to the enemy.</summary>
    protected override bool LeadsAroundCorners => true;

    public override string GetStageEventName() => "Main";

    public override void Start(string? paramName)
    {
        _isAdditionalZombiesSpawned = false;
        base.Start(paramName);
        if (HasSeenFirstFilm.Value && PlayerHealthController.IsDeadThisSession)
            BeginStage(Stage.Greeting); // he fell here, a few minutes after the films
    }

    public override bool OnProcessState()
    {
        if (AbstractCutsceneController.isCutsceneNow || LocationLoadManager.Instance.OrNone()?.isSwitchingNow == true)
            return true;
        ProcessStage();
        foreach (var step in Steps.ElementAtOrDefault(stage) ?? [])
            SendStageAnalytics(step);
        TutorialObjectDisabler.ForceUpdateAll();
        return false;
    }

    public override void UpdateState()
    {
        base.UpdateState();
        if (stage == Stage.StorageFight && IsStageShown && !_isGearFound && _gameManager is { levelResultData.battleDetailCollected: > 0 })
        {
            _isGearFound = true;
            Ask("PROLOGUE_TUTORIAL_10");
        }
    }

    /// <summary>The storage holds more than its wave; called again, it does nothing.</summary>
    public void SpawnAdditionalZombies()
    {
        if (_isAdditionalZombiesSpawned)
            return;
        _isAdditionalZombiesSpawned = true;
        Spawn(Data?.storageRoomAdditionalUnitList);
    }

    private static void Spawn(List<PrologueMissionData.AdditionalUnitItem>? units)
    {
        foreach (var item in units ?? [])
        {
            if (SpawnManager.Instance.OrNone()?.SpawnUnitAtPointWithTag(item.unitData, item.spawnPointTag) is not { } unit)
                continue;
            if (item.look is { } look)
                unit.LookLike(look);
            unit.forceSpawnDetailAfterDeath = item.spawnDetailAfterDeath;
            if (item.spawnDetailAfterDeath && unit.GetPlacement("RIGHT_HAND") is { } hand)
                Data?.carriedGear.Copy(hand.Transform);
        }
    }

    public override void OnCutsceneEnded()
    {
        if (!isActiveNow)
            return;
        _ = NextStage(Stage.IntroFilm) || NextStage(Stage.WakingFilm) || NextStage(Stage.StorageFilm)
            || NextStage(Stage.CollapseFilm) || NextStage(Stage.RobotFilm) || NextStage(Stage.CannonFilm) || NextStage(Stage.EscapeFilm);
        UpdateState();
    }

    public override void Finish()
    {
        StopFinishing();
        Saved.PrologueTutorialCompleted = true;
        EndLessons();
        PlayerCameraStateController.Instance.OrNone()?.RestoreDefaultState();
        _guiManager?.ShowMainHUDCanvas();
        Mission?.FinishMission();
        _ = LocationLoadManager.Instance.OrNone()?.LoadBase(showExitCutscene: false, offsetTime: 2, playTeleportSound: true);
        base.Finish();
    }

    public override void Cancel()
    {
        StopFinishing();
        EndLessons();
        base.Cancel();
    }

    protected override bool HasHappened() => stage switch
    {
        Stage.IntroFilm or Stage.WakingFilm or Stage.StorageFilm or Stage.CollapseFilm or Stage.RobotFilm or Stage.CannonFilm => IsFilmOver,
        Stage.Aim or Stage.ArmoryFight or Stage.StorageFight => IsStageShown && SpawnManager.Instance.OrNone() is not { UnitsCount: > 0 },
        _ => false,
    };

    private void ProcessStage()
    {
        switch (stage)
        {
            case Stage.IntroFilm:
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_Intro);
                Hold();
                PlayerCameraStateController.Instance.OrNone()?.SetBlindState();
                OfferToSkip();
                break;
            case Stage.WakingFilm:
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_PlayerWakeUp, Data?.playerAwake_CutsceneMusic);
                OfferToSkip();
                break;
            case Stage.Greeting:
                HasSeenFirstFilm.Value = true;
                PlayerCameraStateController.Instance.OrNone()?.RestoreDefaultState();
                _guiManager?.ShowMainHUDCanvas();
                Say(TutorialAssistantType.Mechanic, MultiLanguages.PROLOGUE_TUTORIAL_1, "TUTORIAL_MAIN_HELLO_HERO_JINGLE", delay: 1);
                Play(Data?.room_GameplayMusic);
                Hold();
                break;
            case Stage.FirstControl:
                Mission?.ResetPlayerItems(applyStartItems: true);
                LetGo();
                TeachControls();
                break;
            case Stage.WayOutOfRoom:
                Ask("PROLOGUE_TUTORIAL_3", TutorialPlaces.RoomDoor_Marker);
                break;
            case Stage.WayToArmory:
                Mission?.StartWave(1);
                Ask("PROLOGUE_TUTORIAL_5", TutorialPlaces.ArmoryDoor_Marker);
                break;
            case Stage.Aim:
                WeaponItemsManager.Instance.OrNone()?.SetDailyWeapon(Data?.armoryRoomWeapon?.itemID ?? 0);
                Ask("PROLOGUE_TUTORIAL_4");
                if (SpawnManager.Instance.OrNone() is { UnitsCount: 0 })
                    Spawn(Data?.armoryAdditionalUnitList); // all are dead, and he needs somebody to aim at
                _tutorialManager?.StartRoutine(TeachAimAtFirstSight());
                break;
            case Stage.ArmoryFight:
                Ask("PROLOGUE_TUTORIAL_4");
                Play(Data?.corridorArmory_GameplayMusic);
                LetGo();
                break;
            case Stage.WayToStorage:
                Ask("PROLOGUE_TUTORIAL_7", TutorialPlaces.StorageDoor_Marker);
                break;
            case Stage.StorageFilm:
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_Storage_Enter);
                SpawnManager.Instance.OrNone()?.Prepare(Data?.storageRoomAdditionalUnitList.Select(static item => item.unitData) ?? []); // to stand there when the film ends
                MoveTo(TutorialPlaces.Storage_PlayerPoint);
                break;
            case Stage.StorageFight:
                WeaponItemsManager.Instance.OrNone()?.SetDailyWeapon(Data?.storageRoomWeapon?.itemID ?? 0);
                _isGearFound = false;
                Ask("PROLOGUE_TUTORIAL_8");
                SpawnAdditionalZombies(); // before the wave takes the units built for this
                Mission?.StartWave(2);
                Play(Data?.storage_GameplayMusic);
                break;
            case Stage.CollapseFilm:
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_Storage_Obstruction, delay: DustSettles);
                StopMusic(0);
                break;
            case Stage.WayToHangar:
                MoveTo(TutorialPlaces.StorageExit_PlayerPoint); // he may have fought on the side that is cut off now
                Ask("PROLOGUE_TUTORIAL_11", TutorialPlaces.HangarDoor_Marker);
                Play(Data?.hangar_GameplayMusic);
                break;
            case Stage.RobotFilm:
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_HangarDetail, Data?.cannonDetail_CutsceneMusic);
                break;
            case Stage.WayToCannon:
                Ask("PROLOGUE_TUTORIAL_12", TutorialPlaces.CannonControlPanel_Marker);
                Play(Data?.cannon_GameplayMusic);
                break;
            case Stage.CannonFilm:
                Mission?.GiveGear();
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_HangarCannon, Data?.cannonVsRobot_CutsceneMusic);
                MoveTo(TutorialPlaces.Portals_PlayerPoint);
                Mission?.ResetPlayerItems(applyStartItems: true); // his guns burn in it, and he mustn't put them away after it
                break;
            case Stage.WayToMachine:
                Ask("PROLOGUE_TUTORIAL_13", TutorialPlaces.TimeMachine_Marker);
                Play(Data?.timeCar_GameplayMusic);
                Mission?.SetPlayerStats_End();
                break;
            case Stage.EscapeFilm:
                PlayFilm(CinematicCutsceneType.Tutorial_Prologue_BaseTimeCarEscape, Data?.timeCarEscape_CutsceneMusic);
                TutorialObject.GetObject(TutorialPlaces.AlertSound_TutorialObject)?.GameObject.SetActive(false);
                _finishing = _tutorialManager?.StartRoutine(FinishWithFilm());
                break;
        }
        if (stage is Stage.WayToArmory or Stage.Aim or Stage.ArmoryFight or Stage.WayToStorage or Stage.StorageFight or Stage.WayToHangar or Stage.WayToCannon)
            PlayerHealthController.Instance.OrNone()?.ResetMedicArrowState();
    }

    private void PlayFilm(CinematicCutsceneType type, SoundReference? music = null, float delay = 0)
    {
        PlayFilm(type, delay);
        Play(music);
    }

    private static void Play(SoundReference? music)
    {
        if (music is { } piece)
            PlayMusic(piece);
    }

    /// <summary>Nothing of the HUD shows over the first film; who has seen it before gets the button that skips it, as soon as the rest has gone.</summary>
    private void OfferToSkip()
    {
        _guiManager?.HideMainHUDCanvas();
        if (HasSeenFirstFilm.Value)
            _tutorialManager?.StartRoutine(ShowSkipButton(stage));
    }

    private IEnumerator<Wait> ShowSkipButton(int film)
    {
        yield return Wait.RealSeconds(HudFades);
        if (isActiveNow && stage == film && AbstractCutsceneController.isCutsceneNow)
            _guiManager?.ShowMainHUDCanvas();
    }

    private static void MoveTo(string place) => _gameManager?.MoveToTargetPoint(TutorialObject.GetObjectTransform(place));

    /// <summary>Ends in the last seconds of the film, under which the hub is loaded, or at once without it. Game time counts, which stands while the program does.</summary>
    private IEnumerator<Wait> FinishWithFilm()
    {
        var end = Time.Now + (_cutscenePlayer?.GetCutsceneDuration(CinematicCutsceneType.Tutorial_Prologue_BaseTimeCarEscape) ?? 0) - CutOfLastFilm;
        while (Time.Now < end && AbstractCutsceneController.isCutsceneNow)
            yield return Wait.Frame;
        _finishing = null;
        Finish();
    }

    private void StopFinishing()
    {
        if (_finishing is not null)
            _tutorialManager?.StopRoutine(_finishing);
        _finishing = null;
    }
}
