using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What the player has at hand and wears at home lies there again when he comes back from a run or a level of the day, which lend him other things.</summary>
internal sealed class Outfit
{
    private const int SecondsToSettle = 2;

    private readonly Findings _findings;
    private int _framesAtHome;
    private bool _wasLent;
    private int _owned;
    private string? _left;

    public Outfit(Evening evening, Findings findings)
    {
        _findings = findings;
        evening.Passed += Watch;
    }

    private void Watch()
    {
        _wasLent &= UIManager.Topmost is not AbstractShopWindow && !PlayerDataManager.IsChoosing; // where he may take another weapon or plank at once, or another progress
        if (!Evening.IsAwake)
            return;
        if (Evening.Game!.mission.OrNone() is not BaseMission)
        {
            _wasLent |= Evening.Game.mission.OrNone() is DailyMission or RoguelikeMission;
            _framesAtHome = 0;
            return;
        }
        if (_framesAtHome++ < SecondsToSettle * Evening.Second)
            return;
        var (found, owned) = (Describe(), Belongings.Count);
        if (_wasLent && owned == _owned && found != _left) // what was bought or given meanwhile lies at hand
            _findings.Tell("what he left at home isn't what he finds", $"{_left}\n   {found}");
        (_left, _owned, _wasLent) = (found, owned, false);
    }

    private static string Describe()
    {
        var saved = PlayerDataManager.Data;
        var slots = WeaponItemsManager.Instance!.weaponSlots.Select(slot => $"{slot.shortcutID} {WeaponItemsManager.Instance.GetItemDataByItemID(saved.Items.GetItemFromSlot(slot.shortcutID))?.name}");
        var skins = saved.Skins.GetWeaponsSkinUsed().Where(static skin => skin.SkinID > 0).Select(static skin => $"{skin.WeaponID}/{skin.SkinID}");
        var player = PlayerHealthController.Instance!;
        return $"{string.Join(", ", slots)}; health {player.MaxHP}, armour {player.MaxArmor}; plank {saved.Items.CurrentPlank}; skins {string.Join(' ', skins.Order())}";
    }
}
