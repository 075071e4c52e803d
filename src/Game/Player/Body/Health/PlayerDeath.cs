using Engine.Physics;

namespace Korvath;

/// <summary>The player dies, and comes back.</summary>
public partial class PlayerHealthController
{
    private const float SunkDepth = 1.5f;
    private const float HeadSize = 0.3f;

    /// <summary>Degrees to which the view rolls.</summary>
    private const float Roll = 30;

    /// <summary>From his middle down to the middle of a head that lies on the ground.</summary>
    private const float HeadOverGround = 0.9f;

    /// <summary>From his middle down to his knees. He doesn't fall where the ground is higher than that.</summary>
    private const float Knees = 0.65f;

    /// <summary>He falls so far away from an attacker: nearer by he would look out of the attacker's body.</summary>
    private const float ArmsLength = 1.3f;

    /// <summary>Places where he may come to lie, seen from where he stands. His head always leans to the left: the hands that take out a portal are made for it.</summary>
    private static readonly Vector3[] Steps = [default, new(0.6f, 0, 0), new(0, 0, -0.7f), new(0.6f, 0, -0.7f), new(-0.6f, 0, -0.7f)];

    /// <summary>Where he looks for a free view from such a place: directions, as long as the view should be.</summary>
    private static readonly Vector3[] Looks = [new(0, 0, 1.2f), new(0.6f, 0, 1), new(-0.6f, 0, 1)];

    private static readonly LayerMask Walls = LayerMask.Of(GameLayers.Default, GameLayers.Destructible);
    private static readonly LayerMask InSight = LayerMask.Of(GameLayers.Default, GameLayers.Destructible, GameLayers.Enemy, GameLayers.Ragdoll);

    private bool _isDeathAnimShown;
    private float _standingHeight;
    private Vector3 _lyingPlace;
    private Routine? _reviving;

    /// <summary>Gives back health and control. After a death he lies first and gets up; after a teleport he stands at once.
    /// Who died on his way home is revived by both: the second call heals him, but doesn't raise him once more.</summary>
    public void Revive(int points, bool isTeleport)
    {
        HP.Armor = PlayerDataManager.Data.Armor; // the end of a run has put the armour of home into the record, but not on a dead player
        HealPlayer(points, force: true, revive: !isTeleport, playSound: true);
        if (_reviving is not { IsRunning: true })
            _reviving = StartRoutine(Reviving(isTeleport));
    }

    /// <summary>Sets his height and turns him; the place over the ground stays.</summary>
    public void UpdatePlayerLocalPos(float y, float rotX, float rotY, float rotZ)
    {
        Transform.LocalPosition = Transform.LocalPosition with { Y = y };
        Transform.LocalAngles = new Vector3(rotX, rotY, rotZ);
    }

    public void UpdatePlayerOffset(float positionOffset, float rotX, float rotY, float rotZ)
    {
        Transform.LocalPosition += new Vector3(0, positionOffset, 0);
        Transform.LocalAngles += new Vector3(rotX, rotY, rotZ);
    }

    protected override void OnUpdate()
    {
        CheckImmortalityReboot();
        if (HP.Health <= 0)
        {
            HP.Health = 0;
            Dead();
        }
        UpdateLowHealthSound();
        isRedScreenOn = !isDead && HP.Health <= m_TricksData.redScreenEdgeHP;
        if (!isDead)
            UpdateRedScreen(isRedScreenOn ? 10 / HP.Health : 0);
        if (isRedScreenOn)
            _medicArrow.ShowIfNeeded();
        else
            _medicArrow.Hide();
        if (isDead && !_isDeathAnimShown)
            BeginDeath();
        UpdateDebuff();
        if (Overheal.UpdateState(GameObject))
            GameGUIManager.Instance.OrNone()?.hpView.OrNone()?.UpdateOverflowView(Overheal.currentValue, Overheal.maxValue);
    }

    private void Dead()
    {
        if (isDead)
            return;
        isDead = true;
        onPlayerDeath.Raise();
        SwitchBody(false);
        HideHud();
        CountDeath();
        ResetDebuff();
    }

    private static void HideHud()
    {
        AimScreenView.Instance.OrNone()?.Hide();
        if (GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        hud.HideAllShopButtons();
        hud.HideGUI(isDead: true);
        hud.HideHUD();
    }

    private void CountDeath()
    {
        if (PlayerLocalDataController.Instance.OrNone() is { } store)
            store.SessionDeathCount.Value++;
        if (GameplayManager.Instance.OrNone()?.mission.OrNone() is DailyMission)
        {
            IsDeadInDailyMission = true;
            if (PlayerLocalDataController.Instance.OrNone() is { } counts && ++counts.DailyDeathCount.Value == 1)
                SendStatistics();
            UniversalEventManager.Instance.OrNone()?.AddEvent($"Daily: Day.{PlayerDataManager.Data.Daily.DailyGenerationNum - 1}.Death");
        }
        else if (TutorialManager.Instance.OrNone()?.IsActiveNow<MainTutorial>() != true)
        {
            IsDeadThisSession = isDeadLastGame = true;
            IsDeadInDailyMission = false;
            WeaponKitsOffer.AddDeathTriggerCounter();
        }
    }

    /// <summary>Tells in what kind of level of the day he has died.</summary>
    private static void SendStatistics()
    {
        if (DailyMissionManager.Instance.OrNone()?.currentDailyMission is { } level)
            UniversalEventManager.Instance.OrNone()?.AddEvent("Daily: Death." + string.Join('.', level.scenarioData?.name,
                level.zombieParamsModifierData?.name, level.zombieVisualModifierData?.name, level.playerVisualModifierData?.name));
    }

    private void BeginDeath()
    {
        _isDeathAnimShown = true;
        if (GameplayManager.Instance.OrNone() is { } game)
            StartRoutine(game.GameOver());
        Fall();
        MainMusicManager.Instance.OrNone()?.StopAllMusic();
        UpdateRedScreen(1);
    }

    /// <summary>The view sinks to the ground and rolls to the side. His place is moved by steps, not set: if he dies in the gate, he is taken home while he falls.</summary>
    private void Fall()
    {
        var (height, fallen) = (Transform.LocalPosition.Y, 0f);
        var way = FindRest(WayFromEnemies());
        var depth = DepthAt(way);
        _standingHeight = height;
        _lyingPlace = Transform.LocalPosition + way - new Vector3(0, depth, 0);
        Tween.Value(GameObject, 0, Roll, 1, roll =>
        {
            var angles = Transform.LocalAngles;
            Transform.LocalPosition += way * ((roll - fallen) / Roll);
            UpdatePlayerLocalPos(height - depth / Roll * roll, angles.X, angles.Y, roll);
            fallen = roll;
        }).Ease(EasingType.easeInOutSine).InRealTime();
    }

    /// <summary>Beside a wall his head would come to lie within it, before a crate or a body, living or dead, he would see nothing else.</summary>
    private Vector3 FindRest(Vector3 way) =>
        Steps.Select(step => way + FreePart(Vector3.Transform(step, Transform.Rotation))).MaxBy(FreeSight);

    /// <summary>Metres that he sees ahead and to both sides, none if something is where his head will lie, or holds it up higher than his knees.</summary>
    private float FreeSight(Vector3 way)
    {
        var rolled = RolledEyes();
        var height = rolled.Y - DepthAt(way);
        var (start, aside) = (Transform.Position + way + new Vector3(0, height, 0), rolled with { Y = 0 });
        return height > HeadSize - Knees || Reach(aside) < aside.Length() ? 0 : Looks.Sum(look => Reach(Vector3.Transform(look, Transform.Rotation), aside));

        float Reach(Vector3 look, Vector3 from = default) =>
            Physics.SweepSphere(start + from, HeadSize / 2, Vector3.Normalize(look), out var met, look.Length(), InSight) ? met.Distance : look.Length();
    }

    /// <summary>How far he sinks until his eyes lie a head's size above the ground, be it uneven: from nearer by he would look through it.</summary>
    private float DepthAt(Vector3 way)
    {
        var (middle, rolled) = (Transform.Position + way, RolledEyes());
        return rolled.Y - HeadSize / 2 + Math.Min(DownFrom(middle), DownFrom(middle + rolled with { Y = 0 }));

        static float DownFrom(Vector3 place) =>
            Physics.SweepSphere(place, HeadSize / 2, -Vector3.UnitY, out var ground, 2 * SunkDepth, Walls) ? ground.Distance : HeadOverGround;
    }

    /// <summary>From his middle to where his eyes are once he has rolled.</summary>
    private Vector3 RolledEyes()
    {
        var eye = FP_CameraLook.Instance.OrNone()?.PlayerHead.LocalPosition.Y ?? 0;
        return Vector3.Transform(Vector3.UnitY * eye, Turn.FromAngles(0, Transform.LocalAngles.Y, Roll));
    }

    /// <summary>He falls back from all who stand too near, as far as there is room.</summary>
    private Vector3 WayFromEnemies()
    {
        var way = Vector3.Zero;
        foreach (var unit in Unit.all)
        {
            var distance = (Transform.Position - unit.Transform.Position) with { Y = 0 };
            if (unit is { Alive: true, unitState.active: true } && distance.Length() is > 0 and < ArmsLength and var length)
                way += distance / length * (ArmsLength - length);
        }
        return FreePart(way);
    }

    private Vector3 FreePart(Vector3 way)
    {
        if (way == Vector3.Zero)
            return way;
        var (direction, knees) = (Vector3.Normalize(way), Transform.Position - Knees * Vector3.UnitY);
        return direction * (Physics.SweepSphere(knees, HeadSize, direction, out var wall, way.Length(), Walls) ? wall.Distance : way.Length());
    }

    private IEnumerator<Wait> Reviving(bool isTeleport)
    {
        if (!isTeleport)
        {
            Tween.CancelAll(GameObject);
            var wasMoved = Vector3.Distance(Transform.LocalPosition, _lyingPlace) > SunkDepth;
            var height = wasMoved ? Transform.LocalPosition.Y : _standingHeight;
            UpdatePlayerLocalPos(height - SunkDepth, -60, 180, 0);
            UpdateRedScreen(0);
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.REANIMATION_HEARTBEAT);
            yield return Wait.Seconds(1.5f);
            Tween.Value(GameObject, -60, 0, 1, pitch =>
            {
                var angles = Transform.LocalAngles;
                UpdatePlayerLocalPos(height + SunkDepth / 60 * pitch, pitch, angles.Y, angles.Z);
            }).Ease(EasingType.easeInOutSine).InRealTime();
            yield return Wait.Seconds(1);
            Tween.CancelAll(GameObject);
            UpdatePlayerLocalPos(height, 0, 180, 0);
        }
        isDead = _isDeathAnimShown = false;
        SwitchBody(true);
        GameGUIManager.Instance.OrNone()?.ShowGUI();
        GameGUIManager.Instance.OrNone()?.ShowHUD();
        yield return Wait.Frame;
    }

    /// <summary>A dead man has no hands, stops nobody and goes nowhere.</summary>
    private void SwitchBody(bool on)
    {
        WeaponCamera.Instance.OrNone()?.GameObject.SetActive(on);
        _character.Enabled = on;
        _controller.Enabled = on;
    }

    private void UpdateLowHealthSound()
    {
        if (HP.Health is > 0 and <= 1)
        {
            if (!lowHealthSound.IsPlaying)
                lowHealthSound.Play();
        }
        else if (lowHealthSound.IsPlaying)
            lowHealthSound.Stop(SoundStop.AtOnce);
    }

    /// <summary>The nearer to death, the redder; views take what exceeds 1 as full.</summary>
    private static void UpdateRedScreen(float alpha)
    {
        RedScreenView.Instance.OrNone()?.SetAlpha(alpha);
        CutsceneRedScreenController.SetAlpha(alpha);
    }
}
