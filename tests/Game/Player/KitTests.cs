using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Tests.Player;

public sealed class KitTests
{
    [Theory]
    [InlineData(20, 2, 1, 0, 70, 1)]
    [InlineData(5, 1, 2, 10, 115, 0)] // doctor doubles 50, the training adds a tenth
    [InlineData(100, 1, 1, 0, 100, 1)] // nothing to heal
    [InlineData(20, 0, 1, 0, 20, 0)]
    public void A_medkit_heals_and_is_used_up(int health, int kits, int doctor, int training, int healed, int left)
    {
        using var yard = new PlayerYard();
        yard.Player._baseHealth = healed > 100 ? 200 : 100;
        yard.Player.UpdateMaxValues();
        yard.Player.HP.Health = health;
        PlayerDataManager.Data.Items.SetItemsCount(500, kits);
        if (doctor > 1)
            GameplayManager.Abilities.Add(new DoctorBonus { value = doctor });
        if (training > 0)
            GameplayManager.Abilities.Add(new Nurse(training));
        yard.Device.Press(Key.Digit6);
        yard.Run(0.1f);
        yard.Device.Release(Key.Digit6);
        yard.Run(0.3f);
        Assert.Equal((healed, left), ((int)yard.Player.HP.Health, PlayerDataManager.Data.Items.GetItemsCount(500)));
        Assert.Equal(left.ToString(), ShortcutManager.Instance!.shortcutsList[5].count.Content);
    }

    [Theory]
    [InlineData(30, 1, true)]
    [InlineData(30, 0, false)]
    [InlineData(60, 1, false)]
    public void The_medkits_button_calls_whoever_is_badly_hurt(int health, int kits, bool calls)
    {
        using var yard = new PlayerYard();
        PlayerDataManager.Data.Items.SetItemsCount(500, kits);
        yard.Player.HP.Health = health;
        yard.Run(0.1f);
        Assert.Equal(calls, GameObject.FindFirst<HeartbeatView>()!.glow.Enabled);
    }

    [Fact]
    public void Nothing_points_at_medkits_that_are_gone()
    {
        using var world = new GameWorld();
        PlayerDataManager.Data.Tutorial.MedicArrowShowCount = 0;
        PlayerDataManager.Data.Items.SetItemsCount(500, 1);
        world.Run(3);
        world.Player.HP.Health = 10;
        world.Run(0.5f);
        Assert.True(UIManager.IsActiveWindow("TutorialWindow"));
        PlayerDataManager.Data.Items.SetItemsCount(500, 0);
        world.Player.ResetMedicArrowState(); // a lesson goes on
        world.Run(0.5f);
        Assert.False(UIManager.IsActiveWindow("TutorialWindow"));
    }

    [Fact]
    public void Armour_kits_add_their_plates_each_time()
    {
        using var yard = new PlayerYard();
        GameplayManager.Abilities.Add(new Smith(-50));
        Inventory.Instance!.UseItemByID(501);
        Assert.Equal(25, yard.Player.HP.Armor);
        Inventory.Instance.UseItemByID(501);
        Inventory.Instance.UseItemByID(501);
        Assert.Equal(50, yard.Player.HP.Armor);
    }

    [Fact]
    public void Medkits_found_in_a_run_are_more_with_the_perk_for_it()
    {
        using var yard = new PlayerYard();
        PlayerDataManager.Data.Items.SetItemsCount(500, 0);
        new RoguelikeHealthLootData { value = 2 }.OnUse(new Nurse(1));
        Assert.Equal(3, PlayerDataManager.Data.Items.GetItemsCount(500));
    }

    private sealed class Nurse(int percent) : FirstAidKitEfficiencyGroupPumping
    {
        public override int GetValue() => percent;
    }

    private sealed class Smith(int percent) : ArmorEfficiencyGroupPumping
    {
        public override int GetValue() => percent;
    }
}
