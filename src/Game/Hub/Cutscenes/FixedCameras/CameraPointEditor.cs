namespace Korvath;

/// <summary>Spare: films look from each <see cref="CinematicCutscenePoint"/>. Marks an object as a place for a camera.</summary>
public class CameraPointEditor : Component;
