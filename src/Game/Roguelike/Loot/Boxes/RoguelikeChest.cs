using System.Globalization;
using Engine.Interface;
using Engine.Physics;

namespace Korvath;

/// <summary>A chest of a run: it wants coins, takes its time and gives one thing, or two to who has learned how, and now and then something small.</summary>
public class RoguelikeChest : AbstractLootbox
{
    /// <summary>Metres from its middle within which one stands at it. From farther it takes a look.</summary>
    private const float Reach = 2;

    /// <summary>Degrees by which such a look may miss it.</summary>
    private const float Sight = 35;

    private const float TimeToLook = 1.5f;

    [OnSameElement] public ChestLootboxAnimation lootboxAnimation;

    /// <summary>The price over its lid.</summary>
    public GameObject priceView;
    public WorldText textMesh;

    /// <summary>Seconds until the first gift leaves it, just as the lid flies open: who sees an empty chest turns away.</summary>
    public float fireFlyDelay = 0.75f;

    private bool isUsed;
    private bool _isShoping;
    private bool _isOpening;

    /// <summary>The closed one at which the player stands or looks.</summary>
    public static RoguelikeChest? Near { get; private set; }

    /// <summary>He has paid for one and waits for what comes out.</summary>
    public static bool IsAnyOpening => GameObject.FindAll<RoguelikeChest>().OfType<RoguelikeChest>().Any(static chest => chest._isShoping || chest._isOpening);

    /// <summary>Degrees by which the player looks past it, at the price over its lid or at its foot.</summary>
    public float AngleOfView => Math.Min(RoguelikeLootWeaponManager.GetAngle(priceView.Transform), RoguelikeLootWeaponManager.GetAngle(Transform));

    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    private static RoguelikeLootData Table => RoguelikeManager.ChestLootData;

    public void TryOpen()
    {
        if (_isShoping || isUsed)
            return;
        if (!Table.hasUnlockPrice)
        {
            Open();
            return;
        }
        _isShoping = true;
        LootboxOpenWindow.onLootboxPurchased.Add(Open);
        LootboxOpenWindow.onLootboxCanceled.Add(Cancel);
        Hud?.ShowLootboxOpenWindow();
    }

    public void UpdateText(bool show)
    {
        priceView.SetActive(show && Table.hasUnlockPrice);
        textMesh.Content = Table.unlockPriceRcoins.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnStarted() => UpdateText(true);

    /// <summary>In each step, since a weapon that lay beside it gives the button back.</summary>
    protected override void OnInside(Collider other) => Offer(other);

    protected override void OnLeft(Collider other)
    {
        if (other.IsPlayer())
            Withdraw();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        Withdraw();
    }

    private void Offer(Collider other)
    {
        if (isUsed || !_isInitialized || !other.IsPlayer())
            return;
        if (IsMeant(other.Transform.Position))
        {
            Near = this;
            if (Hud is { showTakeItemButton: false } hud)
                hud.OfferTaking(TryOpen);
        }
        else if (Near == this)
            Withdraw();
    }

    /// <summary>From whichever side he comes, but not through a wall.</summary>
    private bool IsMeant(Vector3 player) =>
        (((player - Transform.Position) with { Y = 0 }).Length() < Reach || AngleOfView < Sight) && !Physics.IsBlocked(priceView.Transform.Position, player, GameLayers.Solid);

    private void Withdraw()
    {
        Hud?.EndTaking(TryOpen);
        if (Near == this)
            Near = null;
    }

    private void Open()
    {
        (isUsed, _isShoping) = (true, false);
        StopListening();
        Withdraw();
        UpdateText(false);
        lootboxAnimation.Animate();
        StartRoutine(GiveAll());
        UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: Chest.Open");
    }

    private void Cancel()
    {
        _isShoping = false;
        StopListening();
    }

    private void StopListening()
    {
        LootboxOpenWindow.onLootboxPurchased.Remove(Open);
        LootboxOpenWindow.onLootboxCanceled.Remove(Cancel);
    }

    private IEnumerator<Wait> GiveAll()
    {
        _isOpening = true;
        yield return Wait.Seconds(fireFlyDelay);
        var perk = RoguelikeManager.Abilities.GetBonus<QualityAndCountLootIncreasedGroupPumping>();
        var count = perk is { pumpings: [{ IsMaxUpgrade: true }, ..] } ? 2 : 1;
        for (var path = 0; path < count; path++)
            yield return StartRoutine(Give(Table, perk, path));
        if (Table.beside is { } small && Chance.Value < Table.besideChance)
            yield return StartRoutine(Give(small, null, count));
        lootboxAnimation.Fade();
        yield return Wait.Seconds(TimeToLook);
        _isOpening = false;
    }
}
