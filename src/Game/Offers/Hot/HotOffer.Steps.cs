namespace Korvath;

// Which pack is hot. Asking for it may move the cycle on, so nobody asks in each frame.
public partial class HotOffer
{
    /// <summary>The pack is cheaper; otherwise more is in it.</summary>
    public bool sale { get; private set; }

    private static PlayerOfferSettingsData? Settings => _playerOfferSettingsData;

    private static bool AreFirstStepsNow =>
        _playerData.NeedHotOfferFirstSteps.Value && Settings is { hotOfferFirstSteps.Count: > 0 } && _playerData.LastPurchasedMoneyPackId.Value > 0;

    /// <summary>All packs are hot at once: now, or the next time that the offer begins.</summary>
    public bool IsExtraHotOffer() => Settings is not null && _playerData.ExtraHotOfferTriggerStepId.Value == Times.extraOfferTriggerStepsCount;

    /// <summary>The hot pack. While the offer runs it stays the same, even if the player comes into a group with another cycle.</summary>
    public InAppMoneyData? GetActualMoneyPack() => FindPack(IsTimerActive() && !IsExtraHotOffer() ? _playerData.LastHotOfferId.Value : GetPackId());

    public int GetOfferMoneyBonus() => GetActualMoneyPack()?.hotOfferBonusMoneyCount ?? 0;

    /// <summary>While it runs it puts more into this pack.</summary>
    public bool HasBonus(InAppMoneyData pack) => IsExtraHotOffer() ? HasExtraOfferBonus(pack.id) : !sale && GetActualMoneyPack() == pack;

    /// <summary>While it runs it makes this pack cheaper.</summary>
    public bool IsOnSale(InAppMoneyData pack) => IsExtraHotOffer() ? HasExtraOfferSale(pack.id) : sale && GetActualMoneyPack() == pack;

    public bool HasExtraOfferBonus(int itemId) => ExtraStep is { } step && itemId switch
    {
        1 => step.hot01_Bonus,
        2 => step.hot02_Bonus,
        3 => step.hot03_Bonus,
        4 => step.hot04_Bonus,
        5 => step.hot05_Bonus,
        6 => step.hot06_Bonus,
        _ => false,
    };

    public bool HasExtraOfferSale(int itemId) => ExtraStep is { } step && itemId switch
    {
        1 => step.hot01_Sale,
        2 => step.hot02_Sale,
        3 => step.hot03_Sale,
        4 => step.hot04_Sale,
        5 => step.hot05_Sale,
        6 => step.hot06_Sale,
        _ => false,
    };

    private static ExtraHotOfferCycleItem? ExtraStep => Settings?.extraHotOfferMainCycle.Find(static step => step.stepNumber == _playerData.ExtraHotOfferMainCycleStepId.Value);

    /// <summary>Another group has other cycles. Who has bought goes on from what he bought last.</summary>
    private void RestartCycles()
    {
        var last = _playerData.LastPurchasedMoneyPackId.Value;
        var steps = Settings?.hotOfferFirstSteps ?? [];
        var hasFirstSteps = steps.Count > 0 && last > 0;
        var target = Math.Clamp(last + (Settings?.hotOfferStartPackIdDelta ?? 0), 1, inappsDataList.GetMaxPackId());
        _playerData.NeedHotOfferFirstSteps.Value = hasFirstSteps;
        _playerData.HotOfferFirstStepsStepId.Value = hasFirstSteps ? (steps.Find(step => step.set01_Id == target)?.stepNumber ?? 1) - 1 : 0;
        _playerData.HotOfferMainCycleStepId.ResetValue();
    }

    private int GetPackId()
    {
        if (AreFirstStepsNow)
        {
            if (Find(Settings!.hotOfferFirstSteps, _playerData.HotOfferFirstStepsStepId.Value) is { } first)
                return Take(first);
            _playerData.HotOfferMainCycleStepId.ResetValue();
        }
        _playerData.NeedHotOfferFirstSteps.Value = false;
        var cycle = Settings?.hotOfferMainCycle ?? [];
        if (Find(cycle, _playerData.HotOfferMainCycleStepId.Value) is { } step)
            return Take(step);
        _playerData.HotOfferMainCycleStepId.Value = 1;
        return cycle.Count > 0 ? Take(cycle[0]) : 1;
    }

    private static HotMoneyOfferCycleItem? Find(List<HotMoneyOfferCycleItem> steps, int number) => steps.Find(step => step.stepNumber == number);

    private int Take(HotMoneyOfferCycleItem step)
    {
        sale = step.set01_Sale;
        return step.set01_Id;
    }

    private InAppMoneyData? FindPack(int id) => inappsDataList.inAppsList.Find(pack => pack.id == Math.Clamp(id, 1, inappsDataList.GetMaxPackId()));

    /// <summary>Without a pack in sight there is nothing to offer.</summary>
    private bool HasPacks()
    {
        if (Settings is { hotOfferMainCycle: { Count: > 0 } cycle } && cycle.TrueForAll(step => FindPack(step.set01_Id) is not null))
            return true;
        Log.Once(LogLevel.Warning, "The hot offer has no cycle, or one without packs: it doesn't begin.");
        return false;
    }

    private static void CountTowardsExtra(bool wasExtra)
    {
        if (!wasExtra)
        {
            _playerData.ExtraHotOfferTriggerStepId.Increase();
            return;
        }
        _playerData.ExtraHotOfferTriggerStepId.ResetValue();
        var turn = _playerData.ExtraHotOfferMainCycleStepId;
        turn.Increase();
        if (Settings?.extraHotOfferMainCycle.Exists(step => step.stepNumber >= turn.Value) != true)
            turn.ResetValue();
    }
}
