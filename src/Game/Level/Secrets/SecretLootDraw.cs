namespace Korvath;

/// <summary>Draws the things that lie in a secret room this time.</summary>
public class SecretLootDraw
{
    public const string TicketPool = "TicketLootMagnet";

    /// <summary>A room of this visit has had its chance for a piece of the skin; those after it have a smaller one.</summary>
    private static bool _firstSecretOnLocationOpened;

    private readonly Dictionary<string, int> _prefabUseCounts = [];
    private readonly SecretLootData _data;
    private readonly List<LootPrefabsAndChance> _candidates;
    private readonly int _mostOfEach;
    private readonly bool _hasSkin;
    private bool _isSkinForced;
    private int _piecesToFind;

    public SecretLootDraw(SecretLootData data, int mostOfEach)
    {
        (_data, _mostOfEach) = (data, mostOfEach);
        _candidates = [.. data.lootItems];
        var skins = SkinManager.Instance.OrNone();
        _isSkinForced = !TutorialManager.isSecretTutorialCompleted && IsTutorialNow || skins?.IsAllHardcodedSkinsCollected() == false;
        _hasSkin = skins?.CanSpawnGeneratedWeaponLootSkin() == true;
        _piecesToFind = skins?.GetPiecesToFind() ?? 0;
        if (!_hasSkin)
            LootPrefabsAndChance.RemoveWeaponSkinFromList(_candidates);
        else if (_firstSecretOnLocationOpened && _candidates.Find(static entry => entry.Gives<WeaponLoot>()) is { } piece)
            piece.lootDropChance = Math.Clamp(skins!.GetGeneratedWeaponLootSkin().chance, 0, piece.lootDropChance);
        _firstSecretOnLocationOpened |= _hasSkin;
    }

    private static bool IsTutorialNow => TutorialManager.Instance.OrNone()?.IsActiveNow<SecretTutorial>() == true;

    /// <summary>In the first lesson everything is a piece of the skin, until the player has taken one or none is missing any more.</summary>
    private static bool IsSecretTutorial =>
        IsTutorialNow && (GameplayManager.IsPlayerOnBase() || GameplayManager.Instance.OrNone()?.levelResultData.battleSkinCollected == 0);

    /// <summary>Another skin can be found from now on.</summary>
    public static void Reset() => _firstSecretOnLocationOpened = false;

    /// <summary>None if nothing is left to draw.</summary>
    public LootPrefabsAndChance? Next()
    {
        foreach (var entry in _data.lootItems)
            if (!CanSpawnPrefab(entry) && _candidates.FindIndex(other => other.lootPrefabName == entry.lootPrefabName) is >= 0 and var place)
                _candidates.RemoveAt(place);
        var drawn = ForcedSkin() ?? Draw();
        if (drawn is null)
            return null;
        if (drawn.Gives<WeaponLoot>() && (--_piecesToFind <= 0 || !(_isSkinForced && IsSecretTutorial)))
        {
            _isSkinForced = false;
            LootPrefabsAndChance.RemoveWeaponSkinFromList(_candidates);
        }
        _prefabUseCounts[drawn.lootPrefabName] = _prefabUseCounts.GetValueOrDefault(drawn.lootPrefabName) + 1;
        return drawn;
    }

    private bool CanSpawnPrefab(LootPrefabsAndChance entry) =>
        _prefabUseCounts.GetValueOrDefault(entry.lootPrefabName) <= _mostOfEach && (RoguelikeManager.IsUnlockedDropTickets || !entry.Gives<TicketLoot>());

    private LootPrefabsAndChance? ForcedSkin() =>
        _isSkinForced && _hasSkin ? _candidates.Find(static entry => entry.Gives<WeaponLoot>()) : null;

    private LootPrefabsAndChance? Draw()
    {
        if (_candidates.Count == 0)
            return null;
        return FirstTicketOfTheDay() ?? LootPrefabsAndChance.GetLootPrefabByChance(_candidates);
    }

    private LootPrefabsAndChance? FirstTicketOfTheDay()
    {
        var next = PlayerLocalDataController.Instance.TicketFirstLastDate;
        var now = InternetChecker.currentDateTime;
        var latest = now.AddDays(GameplayManager.gameSettings.ticketLootDayTime);
        if (next.Value > latest) // the clock was wrong when the last one came
            next.Value = latest;
        if (next.Value >= now || _candidates.Count(static entry => entry.lootPrefabName == TicketPool) < 2)
            return null;
        next.Value = latest;
        return _candidates.Find(static entry => entry.lootPrefabName == TicketPool);
    }
}
