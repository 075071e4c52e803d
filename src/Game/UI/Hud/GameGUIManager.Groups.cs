namespace Korvath;

/// <summary>Shows and hides the elements of the HUD in groups.</summary>
public partial class GameGUIManager
{
    private static AbstractMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone();

    /// <summary>The controls and all buttons whose flags are set.</summary>
    public void ShowGUI()
    {
        PutAwayBaseCounters();
        SwitchView(ammoView, !showRoguelikeModeZone);
        ShowControls();
        SwitchView(zoomButton.view, showZoomButton);
        SwitchView(reloadButton.view, showButtons);
        SwitchView(shopButton.view, showShopButton);
        SwitchView(settingsButton.view, showSettingsButton);
        SwitchView(giftButton.view, showGiftButton);
        SwitchView(shootingGalleryButton.view, showShootingGalleryButton);
        SwitchView(tournamentGalleryButton.view, showTournamentGalleryButton);
        SwitchView(takeItemButton.view, showTakeItemButton);
        if (showUltaUseButton)
            ultaUseButton.OrNone()?.Show();
        else
            ultaUseButton.OrNone()?.Hide();
    }

    /// <summary>Lets the player take or open what he stands at. There is one button for all: it does what was offered last.</summary>
    public void OfferTaking(Action take)
    {
        showTakeItemButton = true;
        _taking = take;
        takeItemButton.button.onClick.RemoveAll();
        takeItemButton.button.onClick.Add(take);
        ShowGUI();
    }

    /// <summary>Harmless if the button does something else by now.</summary>
    public void EndTaking(Action take)
    {
        if (_taking != take)
            return;
        showTakeItemButton = false;
        takeItemButton.button.onClick.RemoveAll();
        ShowGUI();
    }

    /// <summary>The controls, which come back once nothing else has the screen; after a death the counters too.</summary>
    public void HideGUI(bool isDead)
    {
        HideControls(false);
        _areControlsDue = !isDead;
        if (!isDead)
            return;
        SwitchPurse(false);
        SwitchCondition(false);
    }

    public void ShowControls()
    {
        _areControlsDue = false;
        SwitchView(playerControls, true);
        shotButton.button.OrNone()?.Show();
        SwitchMoveControls(true);
    }

    public void HideControls(bool showMoveControls)
    {
        SwitchView(playerControls, false);
        shotButton.button.OrNone()?.Hide();
        SwitchMoveControls(showMoveControls);
    }

    /// <summary>Lets the player walk or holds him; every window calls it.</summary>
    public void SwitchControl(bool enable)
    {
        FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(enable);
        SwitchView(joystick, enable);
    }

    public void ShowHUD()
    {
        if (showRoguelikeModeZone)
            return;
        SwitchPurse(Mission is not DailyMission);
        SwitchCondition(true);
        UpdateRace();
        PutAwayBaseCounters();
    }

    public void HideHUD()
    {
        SwitchPurse(false);
        SwitchCondition(false);
        SwitchView(raceTimer, false);
    }

    /// <summary>The player enters the roguelike zone of the hub.</summary>
    public void ShowHUDRoguelikeZone()
    {
        showRoguelikeModeZone = true;
        SwitchView(inventory, true);
        ShowZoneCounters(true);
        if (TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true)
            ShowOfferButtons();
    }

    public void HideHUDRoguelikeZone()
    {
        showRoguelikeModeZone = false;
        ShowZoneCounters(false);
    }

    /// <summary>Only the room of runs counts coins all the time: who speaks of them elsewhere shows them for as long.</summary>
    public void ShowCoins() => SwitchBaseCounter(baseRCoinView, true);

    public void ShowInventory() => SwitchView(inventory, Mission is not DailyMission);

    public void HideInventory() => SwitchView(inventory, false);

    public void ShowMoney() => SwitchMoney(true);

    public void HideMoney() => SwitchMoney(false);

    public void ShowSkills() => skillsButtonView.OrNone()?.Show();

    public void HideSkills() => skillsButtonView.OrNone()?.Hide();

    public void ShowHPBoss() => SwitchView(hpBossView, showHpBossBar = true);

    public void HideHPBoss() => SwitchView(hpBossView, showHpBossBar = false);

    public void ShowAmmo(int currentAmmoCount, int remainingAmmoCount, bool isMelee) =>
        ammoView.OrNone()?.UpdateView(currentAmmoCount, remainingAmmoCount, isMelee);

    public void HideAmmo() => SwitchView(ammoView, false);

    public void ShowPortals() => SwitchView(portalsView, true);

    public void HidePortals() => SwitchView(portalsView, false);

    public void ShowOfferButtons() => SwitchView(offerButtons, true);

    public void HideOfferButtons() => SwitchView(offerButtons, false);

    /// <summary>Clears the flags too; those of the two galleries stay.</summary>
    public void HideAllShopButtons()
    {
        showShopButton = showSettingsButton = showGiftButton = showTakeItemButton = showUltaUseButton = false;
        SwitchView(nailButton.view, false);
        SwitchView(secretButton.view, false);
        HideZoneButtons();
    }

    /// <summary>The race's time shows between the waves of a run, no longer when he is on his way home.</summary>
    public void UpdateRace() =>
        SwitchView(raceTimer, RoguelikeManager.IsRoguelikeNow && Mission is RoguelikeMission { IsWaveEnded: true } && TournamentManager.HasOpenRace);

    public void SwitchView(AbstractView? view, bool show) => view.OrNone()?.SetShown(show);

    public void ShowMainHUDCanvas() => SetMainAlpha(1);

    public void HideMainHUDCanvas() => SetMainAlpha(0);

    /// <summary>Refreshes the open windows that show prices and balances.</summary>
    public void UpdateShops()
    {
        for (var i = 0; i < AbstractDialog.all.Count; i++)
            if (AbstractDialog.all[i] is IPurchaseListener { } window)
                window.OnPurchase();
    }

    private void SetMainAlpha(float alpha)
    {
        if (mainHudCg.Exists())
            mainHudCg.Alpha = alpha;
    }

    private void SwitchMoveControls(bool show)
    {
        SwitchView(joystick, show);
        SwitchView(lookPad, show);
        FP_Joystick.Instance.OrNone()?.Enable(show);
    }

    /// <summary>What the player carries and owns.</summary>
    private void SwitchPurse(bool show)
    {
        SwitchView(inventory, show);
        SwitchMoney(show);
    }

    private void SwitchMoney(bool show)
    {
        SwitchView(moneyView, show);
        SwitchView(rcoinView, show);
        SwitchView(detailsView, show);
    }

    /// <summary>How the player and his weapon are.</summary>
    private void SwitchCondition(bool show)
    {
        SwitchView(hpView, show);
        SwitchView(armorView, show);
        SwitchView(ammoView, show);
    }

    private void HideZoneButtons()
    {
        SwitchView(shopButton.view, false);
        SwitchView(settingsButton.view, false);
        SwitchView(giftButton.view, false);
        SwitchView(shootingGalleryButton.view, false);
        SwitchView(tournamentGalleryButton.view, false);
        SwitchView(takeItemButton.view, false);
        ultaUseButton.OrNone()?.Hide();
    }

    /// <summary>In the roguelike zone tickets and coins stand in place of what counts in a fight.</summary>
    private void ShowZoneCounters(bool show)
    {
        SwitchMoney(!show);
        SwitchCondition(!show);
        SwitchView(portalsView, !show);
        SwitchBaseCounter(baseTicketView, show);
        SwitchBaseCounter(baseRCoinView, show);
    }

    /// <summary>The zone has no use for money, but the shops that one can open there do.</summary>
    private void ShowMoneyBesidePrices()
    {
        if (showRoguelikeModeZone)
            SwitchView(moneyView, AbstractDialog.all.Exists(static window => window.showsBalance));
    }

    private void PutAwayBaseCounters()
    {
        if (showRoguelikeModeZone || baseRCoinView.OrNone()?.GameObject.IsActive != true)
            return;
        SwitchBaseCounter(baseTicketView, false);
        SwitchBaseCounter(baseRCoinView, false);
    }

    private void SwitchBaseCounter(AbstractView? counter, bool show)
    {
        if (!counter.Exists())
            return;
        if (show)
            counter.GameObject.SetActive(true);
        SwitchView(counter, show);
        if (!show)
            counter.GameObject.SetActive(false);
    }
}

/// <summary>A window that shows what changes with each purchase.</summary>
public interface IPurchaseListener
{
    void OnPurchase();
}
