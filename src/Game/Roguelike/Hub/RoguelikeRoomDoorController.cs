namespace Korvath;

/// <summary>The sliding door of the room from which runs begin.</summary>
public class RoguelikeRoomDoorController : AbstractDoorController
{
    public static RoguelikeRoomDoorController? Instance => SceneInstance<RoguelikeRoomDoorController>.Get();
}
