namespace Korvath;

/// <summary>For figures that show their clips without being units.</summary>
public class UnitDemoAnimationEventReceiver : CutsceneAnimatorEventReceiver;
