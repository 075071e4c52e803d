namespace Korvath;

/// <summary>Offers that would open an empty window, run for another time after a restart, or hide each other's buttons.</summary>
internal sealed class OfferCheck : IContentCheck
{
    private const string Managers = "managers/Offers";

    public void Check(ContentStore content)
    {
        foreach (var settings in content.AllAssets<PlayerOfferSettingsData>())
            if (FaultOf(settings) is { } fault)
                content.Report(settings, fault);
        if (content.Find($"prefabs/{Managers}.xml") is null || content.Prefab(Managers)?.GetComponentBelow<WeaponKitsOffer>(withHidden: true) is not { } kits)
            return;
        if (kits.offerDataList.Where((kit, place) => (int)kit.setType != place).Any())
            content.Report(new ContentFault($"prefabs/{Managers}.xml", 1, "WeaponKitsOffer: the kits don't stand in the order of their ranks"));
        var buttons = content.Prefab("ui/hud")?.GetComponentsBelow<OfferButtonView>(withHidden: true) ?? [];
        foreach (var equals in buttons.GroupBy(static button => button.buttonShowPriority).Where(static group => group.Count() > 1))
            content.Report(new ContentFault("windows/hud/offers.xml", 1, $"buttonShowPriority: several buttons have {equals.Key}"));
    }

    private static string? FaultOf(PlayerOfferSettingsData settings)
    {
        var kits = settings.weaponSetOfferSettings;
        if (settings.weaponSetOfferMainCycle.FirstOrDefault() is not { } first || !(first.hasSet01 || first.hasSet02 || first.hasSet03))
            return "weaponSetOfferMainCycle: the first step stands in for numbers that are missing, so it needs a kit";
        if (kits.offerTimerSeconds != kits.discountOfferTimerSeconds)
            return "the offer of kits lasts equally long with and without a sale: after a restart the other time would count";
        return GapIn(nameof(settings.weaponSetOfferMainCycle), settings.weaponSetOfferMainCycle.Select(static step => step.stepNumber))
            ?? GapIn(nameof(settings.hotOfferFirstSteps), settings.hotOfferFirstSteps.Select(static step => step.stepNumber))
            ?? GapIn(nameof(settings.hotOfferMainCycle), settings.hotOfferMainCycle.Select(static step => step.stepNumber))
            ?? GapIn(nameof(settings.extraHotOfferMainCycle), settings.extraHotOfferMainCycle.Select(static step => step.stepNumber));
    }

    private static string? GapIn(string cycle, IEnumerable<int> numbers) =>
        numbers.Order().Where(static (number, place) => number != place + 1).Any() ? $"{cycle}: the steps aren't numbered from 1 on, each once" : null;
}
