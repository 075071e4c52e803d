using Engine.Rendering;

namespace Korvath;

/// <summary>
/// What a shot throws on the things around it. A wall that goes dark and bright again more than three times a second can bring on a fit,
/// so the light stays until the next shot is due: it expects a pause as long as the longest of the last ones, for some fire by short bursts.
/// </summary>
public class MuzzleLight : Component
{
    /// <summary>Seconds between shots from which on each may flash by itself.</summary>
    private const float Apart = 0.35f;

    /// <summary>Seconds without a shot after which he begins another rhythm.</summary>
    private const float Rest = 1;

    /// <summary>Seconds after a blast in which no shot lights up what is dark. Who fires rockets in a row sees both in turn, which would be too many flashes.</summary>
    private const float AfterBlast = 0.7f;

    private const float Single = 0.1f;
    private const float Fading = 0.2f;

    /// <summary>A shot that comes a little late still finds it lit.</summary>
    private const float Patience = 1.25f;

    /// <summary>What is left of it when the next shot is due. More than this would be a flash again.</summary>
    private const float Ember = 0.75f;

    [Authored, OnSameElement] private Light light;

    private double _fired = double.NegativeInfinity;
    private float _longestPause;
    private float _lasts;

    public void Flare()
    {
        if (!light.Enabled && ExplosionScript.SinceLight < AfterBlast)
            return;
        var pause = (float)(Time.Now - _fired);
        if (pause < Apart)
            _longestPause = Math.Max(_longestPause, pause);
        else if (pause > Rest)
            _longestPause = 0;
        _lasts = Math.Max(Single, _longestPause * Patience);
        _fired = Time.Now;
        light.Enabled = true;
        light.Presence = 1;
    }

    /// <summary>Goes on with the light of the gun that was in hand before: a wall that went dark at each change of guns would flash.</summary>
    public void GoOnFor(MuzzleLight other)
    {
        (_fired, _longestPause, _lasts) = (other._fired, other._longestPause, other._lasts);
        light.Enabled = true;
        OnUpdate();
    }

    public void PutOut() => light.Enabled = false;

    protected override void OnCreated() => PutOut();

    protected override void OnUpdate()
    {
        if (!light.Enabled)
            return;
        var since = (float)(Time.Now - _fired);
        light.Presence = since < _lasts ? float.Lerp(1, Ember, since / _lasts) : Ember * (1 - (since - _lasts) / Fading);
        if (light.Presence <= 0)
            PutOut();
    }
}
