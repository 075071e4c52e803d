using Engine.Audio;

namespace Korvath;

/// <summary>The siren of the overrun base. It calls ever faster at whoever stands about where nobody hunts him any more.</summary>
public class Alarm : Component
{
    /// <summary>Here the player only has to go on.</summary>
    public List<TutorialCheckItem> restlessStages = [];

    /// <summary>Seconds that he has to look around.</summary>
    public float patience = 14;

    /// <summary>Seconds from then to its height.</summary>
    public float rise = 30;

    public float mostHaste = 1.7f;

    [Authored, OnSameElement] private SoundEmitter siren;

    private int _stage;
    private float _waited;

    public static Alarm? Instance => SceneInstance<Alarm>.Get();

    /// <summary>How many times as fast as at first it calls and blinks.</summary>
    public float Haste { get; private set; } = 1;

    protected override void OnUpdate()
    {
        var stage = TutorialManager.Instance.OrNone()?.GetCurrentStage<PrologueTutorial>() ?? 0;
        _waited = stage == _stage && restlessStages.Exists(static item => item.CheckState()) ? _waited + Time.Delta : 0;
        _stage = stage;
        var wanted = float.Lerp(1, mostHaste, Math.Clamp((_waited - patience) / rise, 0, 1));
        Haste = float.Lerp(Haste, wanted, Time.Share(2));
        siren.pitch = MathF.Sqrt(Haste);
    }
}
