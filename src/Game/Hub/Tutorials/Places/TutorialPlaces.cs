using Engine.Content;

namespace Korvath;

/// <summary>The names of places that tutorials lead to. The content check looks whether a <see cref="TutorialObject"/> bears them.</summary>
public static class TutorialPlaces
{
    public const string MainPortal = nameof(MainPortal);
    public const string SecretTutorialLever = nameof(SecretTutorialLever);
    public const string TimeMachine = nameof(TimeMachine);
    public const string WeaponShop = nameof(WeaponShop);
    public const string RoguelikePortal = nameof(RoguelikePortal);
    public const string RoguelikeWeaponShop = nameof(RoguelikeWeaponShop);
    public const string RoguelikePerksShop = nameof(RoguelikePerksShop);
    public const string HangarCommandPost = nameof(HangarCommandPost);
    public const string PrologueReturnToBase_PlayerPoint = nameof(PrologueReturnToBase_PlayerPoint);

    // In the overrun base
    public const string RoomDoor_Marker = nameof(RoomDoor_Marker);
    public const string ArmoryDoor_Marker = nameof(ArmoryDoor_Marker);
    public const string StorageDoor_Marker = nameof(StorageDoor_Marker);
    public const string HangarDoor_Marker = nameof(HangarDoor_Marker);
    public const string CannonControlPanel_Marker = nameof(CannonControlPanel_Marker);
    public const string TimeMachine_Marker = nameof(TimeMachine_Marker);
    public const string Storage_PlayerPoint = nameof(Storage_PlayerPoint);
    public const string StorageExit_PlayerPoint = nameof(StorageExit_PlayerPoint);
    public const string Portals_PlayerPoint = nameof(Portals_PlayerPoint);
    public const string AlertSound_TutorialObject = nameof(AlertSound_TutorialObject);

    // In each level of the story
    public const string TutorialDoorTrigger = nameof(TutorialDoorTrigger);
    public const string BaseDoor = nameof(BaseDoor);

    private sealed class AskedPlacesCheck : IContentCheck
    {
        public void Check(ContentStore content) => AuthoredNames.Check(typeof(TutorialPlaces), AuthoredNames.OfPlaces(content), content);
    }
}
