namespace Engine.Platform;

/// <summary>A part of the engine that takes its turn in every frame: physics, animation, drawing.</summary>
public abstract class HostSystem : IDisposable
{
    /// <summary>Under what name a measurement counts its turns.</summary>
    public virtual FrameWork Work => FrameWork.Other;

    /// <summary>Events of devices and scripts.</summary>
    public virtual void ReadEvents() { }

    /// <summary>After the components' OnFixedUpdate.</summary>
    public virtual void FixedStep() { }

    public virtual void Animate() { }

    public virtual void Tween() { }

    public virtual void Layout() { }

    public virtual void Draw() { }

    /// <summary>After end-of-frame routines and destructions.</summary>
    public virtual void EndFrame() { }

    /// <summary>Calls to the graphics card that its part of the last frame took.</summary>
    public virtual int DrawCalls => 0;

    /// <summary>The program was minimised or came back; no frame runs in between. After the components' OnPaused.</summary>
    public virtual void SetPaused(bool paused) { }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
