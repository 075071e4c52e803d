using Engine.Platform;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Steps all tweens once a frame, in the order in which they were started.</summary>
internal sealed class TweenSystem : HostSystem
{
    private readonly List<Tween> _tweens = [];

    public void Add(Tween tween) => _tweens.Add(tween);

    public void CancelAll(GameObject? owner)
    {
        foreach (var tween in _tweens)
            if (ReferenceEquals(tween.Owner, owner))
                tween.Cancel();
    }

    public bool HasAny(GameObject? owner)
    {
        foreach (var tween in _tweens)
            if (ReferenceEquals(tween.Owner, owner) && !tween.IsOver)
                return true;
        return false;
    }

    public override void Tween()
    {
        // A tween that is started by another one's callback begins with the next frame.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            if (_tweens[i].IsOver)
                continue;
            try
            {
                _tweens[i].Step();
            }
            catch (Exception error)
            {
                _tweens[i].Cancel();
                Log.Exception(error, _tweens[i].Owner);
            }
        }
        _tweens.RemoveAll(static tween => tween.IsOver);
    }
}
