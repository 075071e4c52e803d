using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: pooled effects are an <see cref="FXPoolObject"/>. Plays an effect for as long as its pooled object is out.</summary>
public class ParticlePoolObject : Component
{
    [Optional] public AbstractPoolObject? poolObject;

    private ParticleSystem? partSystem;

    protected override void OnCreated()
    {
        partSystem = GetComponent<ParticleSystem>();
        if (!poolObject.Exists())
            poolObject = GetComponentAbove<AbstractPoolObject>(withHidden: true);
        if (!poolObject.Exists())
        {
            if (PoolManager.DebugView)
                Log.Error(Name + " is not AbstractPoolObject", this);
            return;
        }
        poolObject.OnSpawn += Play;
        poolObject.OnDespawn += Stop;
    }

    protected override void OnDestroyed()
    {
        if (poolObject is null)
            return;
        poolObject.OnSpawn -= Play;
        poolObject.OnDespawn -= Stop;
    }

    private void Play(AbstractPoolObject item) => partSystem.OrNone()?.Play();

    private void Stop(AbstractPoolObject item) => partSystem.OrNone()?.Stop();
}
