namespace Korvath;

/// <summary>Hears the calls of clips for figures that aren't units.</summary>
public class UnitDemoAnimationEventReceiver : CutsceneAnimatorEventReceiver;
