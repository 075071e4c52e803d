namespace Engine.Rendering;

/// <summary>Whether a renderer's object stands still, for shadows that need no drawing anew.</summary>
internal sealed class Rest
{
    private const int FramesAtRest = 30;

    private Matrix4x4 _place;
    private int _stillFrames;

    /// <summary>Its shadow is in the kept map.</summary>
    public bool IsKept { get; set; }

    /// <summary>Where it was a frame ago.</summary>
    public bool IsStill => _stillFrames > 0;

    /// <summary>Still for so long that it may well stay.</summary>
    public bool IsAtRest => _stillFrames >= FramesAtRest;

    public void Watch(Renderer renderer, bool standsUntilMoved)
    {
        if (!renderer.CanRest)
            return;
        var place = renderer.Transform.Drawn;
        if (place == _place)
            _stillFrames++;
        else
            (_place, _stillFrames) = (place, standsUntilMoved ? FramesAtRest : 0);
    }
}
