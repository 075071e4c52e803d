using Korvath;
using UniUnit;

namespace Benchmarks.Hearing;

/// <summary>How long before each blow its sound begins: what is heard with the harm warns nobody.</summary>
internal sealed class Blows
{
    private readonly HashSet<ContactWeapon> _known = [];
    private readonly Dictionary<string, List<double>> _leads = [];

    /// <summary>Once in each frame.</summary>
    public void Watch()
    {
        foreach (var unit in Unit.all)
            foreach (var weapon in unit.scriptRoot.GetComponentsBelow<ContactWeapon>())
                if (_known.Add(weapon))
                    weapon.onUse.Add(() => Note(weapon));
    }

    /// <summary>The seconds of the typical blow with this sound.</summary>
    public double? LeadOf(string sound) => _leads.TryGetValue(sound, out var leads) ? leads.Order().ElementAt(leads.Count / 2) : null;

    private void Note(ContactWeapon weapon)
    {
        var sound = weapon._unit.unitCommonData.unitEquipmentList.GetEquipment(weapon.Name)!.soundEvent.ToString();
        if (!_leads.TryGetValue(sound, out var leads))
            _leads[sound] = leads = [];
        leads.Add(weapon.GetComponent<UnitSound>()!.EventInstance.Position / 1000.0);
    }
}
