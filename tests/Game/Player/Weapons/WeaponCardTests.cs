using Engine.Content;
using Engine.Interface;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Weapons;

public sealed class WeaponCardTests : HudFixture
{
    private const int Gone = 499;

    public WeaponCardTests()
    {
        Host.Scenes.Load("WindowStage");
        Run(30);
    }

    private static AbstractBonus Damage => Resources.Asset<AbstractBonus>("weapon/Damage")!;

    private static WeaponItemData CarbineData => Resources.Asset<WeaponItemData>("Carbine")!;

    [Theory]
    [InlineData(10, 2, 3, 2, 17)]
    [InlineData(70, 0, 1, 1, 77)] // no point more by rounding
    [InlineData(70, 0, 1, 0, 70)]
    public void Level_and_perks_raise_the_power_of_a_weapon_in_a_run(float first, float step, int level, int perks, int power) =>
        Assert.Equal(power, SelectWeaponUI.GetRunPower(new WeaponItemData { basePower = first, increaseBasePower = step }, level, perks));

    [Fact]
    public void In_the_arsenal_a_perk_adds_the_whole_points_of_a_tenth() =>
        Assert.Equal(41, SelectWeaponUI.GetPower(new WeaponItemData { power = 35 }, 2));

    [Fact]
    public void A_large_card_shows_one_weapon_after_another()
    {
        var card = Card<SelectWeaponUI>("weapon_details");
        card.Init(MakeWeapon(CarbineData.itemID, skin: 1), 1);
        Assert.Equal(("Carbine", "weapons/Carbine@1", "Level 3/10", 0.3f), (card.nameItem.Content, card.image.SpriteName, card.levelText.Content, card.levelFill.FillAmount));
        Assert.Equal([true, true, false], card.stars.Select(static star => star.ActiveSelf));
        Assert.Equal(2, card.bonusTextPrefab.Count);

        card.Init(CarbineData.itemID, [Damage, null], 1, 3);
        Assert.Equal(["• " + Damage.GetText(), "• 3 × Night Watch"], card.bonusTextPrefab.Select(static line => line.Content));
        card.Init(CarbineData.itemID, [], 3, 3); // comes whole
        Assert.Empty(card.bonusTextPrefab);
        Assert.False(card.infoButton.GameObject.ActiveSelf);
    }

    [Fact]
    public void What_the_game_no_longer_has_shows_its_first_skin_or_no_card()
    {
        var (small, large) = (Card<WeaponItemUI>("weapon_card"), Card<SelectWeaponUI>("weapon_details"));
        foreach (var (id, skin, picture) in new[] { (Gone, 0, null), (CarbineData.itemID, 9, "weapons/Carbine") })
        {
            var weapon = MakeWeapon(id, skin);
            small.Init(weapon, null, false);
            large.Init(weapon, skin);
            Assert.Equal((picture is not null, picture is not null), (small.GameObject.ActiveSelf, large.GameObject.ActiveSelf));
            if (picture is not null)
                Assert.Equal((picture, picture), (small.icon.SpriteName, large.image.SpriteName));
        }
    }

    [Fact]
    public void A_card_that_was_filled_twice_sells_once()
    {
        var sold = new List<int>();
        var card = Card<WeaponItemUI>("weapon_card");
        card.Init(MakeWeapon(CarbineData.itemID), bought => sold.Add(-bought.Price), false);
        card.Init(MakeWeapon(CarbineData.itemID), bought => sold.Add(bought.Price), false);
        card.buyButton.Click();
        Assert.Equal([60], sold);
        card.Init(MakeWeapon(CarbineData.itemID), null, isTutorialPrice: true);
        Assert.Equal("0", card.buyPrice.Content);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void The_game_waits_for_one_answer_about_a_found_weapon(bool takes, bool knowsTutorial)
    {
        PlayerDataManager.Data.Tutorial.RoguelikeWeaponTutorialCompleted = knowsTutorial;
        var answers = new List<string>();
        var window = UIManager.SelectionWeaponWindow(MakeWeapon(CarbineData.itemID), 0, MakeWeapon(Gone), 0)!;
        window.OnTake = () => answers.Add("taken");
        window.OnLeft = () => answers.Add("left");
        Run(2);
        Assert.True(Time.Scale < 0.01f);
        if (!knowsTutorial)
        {
            window.theirsTakeButton.Click(); // he is about to be told what there is to choose
            Assert.Empty(answers);
            Run(40);
        }
        (takes ? window.theirsTakeButton : window.closeButton).Click();
        window.theirsTakeButton.Click();
        Run(2);
        Assert.Equal([takes ? "taken" : "left"], answers);
        Assert.Equal((false, 1), (window.Exists(), Time.Scale));
    }

    [Theory]
    [InlineData(ElementIds.LevelSub)]
    [InlineData(ElementIds.Bonuses)]
    public void A_hint_about_a_found_weapon_points_at_that_one(string element)
    {
        var window = UIManager.SelectionWeaponWindow(MakeWeapon(CarbineData.itemID), 0, MakeWeapon(CarbineData.itemID), 0)!;
        Assert.Same(window.theirs, CanvasObject.GetObject(element)!.GetComponentAbove<SelectWeaponUI>());
    }

    [Theory]
    [InlineData(0, "Carbine")]
    [InlineData(2, "Carbine \"Ice Break\"")]
    public void A_weapon_is_seen_from_all_sides_in_its_skin_and_at_rest(int skin, string name)
    {
        var window = UIManager.Weapon3DViewWindow(CarbineData.itemID, skin)!;
        Run(3);
        Assert.Equal(name, window.textName.Content);
        var model = window.weaponRoot[0].GameObject;
        Assert.False(model.Transform.FindBelow("flash")!.GameObject.ActiveSelf);
        Assert.Equal(CarbineData.skins[skin].material!.GetTextureOffset("_MainTex"), model.GetComponentBelow<ModelRenderer>()!.SharedMaterial!.GetTextureOffset("_MainTex"));
        window.closeButton.Click();
        Run(20);
        Assert.False(window.Exists());
    }

    [Fact]
    public void A_skin_that_is_gone_opens_no_view()
    {
        var window = UIManager.Weapon3DViewWindow(Gone, 0)!;
        Run(1);
        Assert.False(window.Exists());
    }

    [Fact]
    public void Only_another_picture_comes_out_of_a_glow()
    {
        var view = Show("""<image name="icon" sprite="weapons/Knife"><Outline _distance="0 0"/><WeaponImageItemView iconImage="#icon" outlineFx="#icon"/></image>""").GetComponentBelow<WeaponImageItemView>()!;
        view.UpdateView("weapons/Knife", true);
        Run(20);
        Assert.Equal(0, view.outlineFx.Distance.X);
        view.UpdateView("weapons/Axe", true);
        Run(20);
        Assert.Equal((true, "weapons/Knife"), (view.outlineFx.Distance.X > 5, view.iconImage.SpriteName));
        Run(45);
        Assert.Equal((0, "weapons/Axe"), (view.outlineFx.Distance.X, view.iconImage.SpriteName));
    }

    private static Weapon MakeWeapon(int id, int skin = 0)
    {
        var weapon = new Weapon(id, level: 3, skin: skin);
        weapon.Ability.Add([Damage, Damage]);
        return weapon;
    }

    private static T Card<T>(string prefab) where T : Component =>
        Resources.Prefab("ui/" + prefab)!.Copy(UIManager.Instance.CanvasTransform).GetComponent<T>()!;
}
