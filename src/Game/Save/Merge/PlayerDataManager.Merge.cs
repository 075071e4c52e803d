namespace Korvath;

public partial class PlayerDataManager
{
    /// <summary>The player is being asked which progress goes on.</summary>
    private PopupWindow? _question;

    /// <summary>The cloud has answered; without a record its answer was a failure, and the game plays on with what it has.</summary>
    internal void Loaded(SaveData? server)
    {
        if (server is not null)
            DataComparison(server, ReadLocal(server));
        else
            AuthorizationManager.Announce(null);
    }

    /// <summary>The device's copy as it is now, in the hands of the one who signed in.</summary>
    private SaveData ReadLocal(SaveData server)
    {
        StoreLive();
        var local = LocalCopy.Read(server.Account);
        if (local.Account.IsGuest)
            local.SetAccount(server.Account);
        return local;
    }

    /// <summary>What the player did since the last save belongs to the device's copy too.</summary>
    private void StoreLive()
    {
        if (data is { IsCanSaveData: true, UploadDatas.Count: > 0 })
            _saving.Begin(data);
        _saving.Finish();
    }

    private void DataComparison(SaveData server, SaveData local)
    {
        CloudCopy.NoteArrival(server.Date);
        // A guest's progress may be somebody else's: it never replaces an account's without a question.
        var canAsk = Data.Account.IsGuest || UIManager.IsActiveWindow("SettingsWindow") || AuthPanel.IsActive;
        var standing = CloudCopy.Compare(server, local, canAsk);
        if (standing == Standing.BothWentOn)
            ShowPopupWindow(server);
        else if (standing == Standing.DeviceAhead)
            DataSelection(local, server, RaiseLoaded);
        else
            TakeOver(server);
    }

    private void ShowPopupWindow(SaveData server)
    {
        var text = Localization.Fill(MultiLanguages.AUTH_ENTER_INFO_SERVER, Localization.PlainName(server.Account.Name), server.LastSaveDate.ToLocalTime());
        Ask(text, () => TakeOver(server), () =>
            Ask(MultiLanguages.AUTH_ENTER_INFO_LOCAL, () => DataSelection(ReadLocal(server), server, RaiseLoaded), ResetAuth));
    }

    /// <summary>A question that closes without an answer overwrites nothing.</summary>
    private void Ask(string text, Action yes, Action no)
    {
        LoadingBarView.Instance.OrNone()?.Hide(); // it lies over all windows
        var isAnswered = false;
        _question = UIManager.PopupWindow("SELECT_SAVE", text, () => Answer(yes), () => Answer(no));
        if (_question.Exists())
            _question.OnBackClick += () => StartRoutine(AwaitAnswer());

        void Answer(Action act)
        {
            isAnswered = true;
            act();
        }

        IEnumerator<Wait> AwaitAnswer()
        {
            yield return Wait.Frame;
            if (!isAnswered)
                ResetAuth();
        }
    }

    /// <summary>Leaves the account alone: the device's progress goes on as a guest's.</summary>
    private void ResetAuth()
    {
        var guest = BecomeGuest();
        StoreLive();
        var local = LocalCopy.Read(guest);
        local.SetAccount(guest);
        Use(local);
        SaveAccount();
        SaveAllData();
        RaiseLoaded();
    }

    private static PlayerLocalDataController Notes => PlayerLocalDataController.Instance;

    private void TakeOver(SaveData server)
    {
        // The device's notes may be about the account's player though he has played on as a guest.
        var isAnotherPlayer = Notes.NotesOwner.Value is { Length: > 0 } owner ? owner != AuthorizationManager.UserId : Data.Account.IsGuest;
        var standing = CloudCopy.Compare(server.Date, Data.Date);
        Use(server);
        if (isAnotherPlayer)
            Notes.ForgetPlayer();
        if (standing != Standing.Same)
        {
            RunBalances.Forget(); // another device has gone on since the run was stored
            Data.Money += CloudCopy.PaidMoney.Value;
        }
        else if (LoadAccount() is { } account)
            TakeAccount(account); // the cloud doesn't know a name that he got in a run either
        DataSelection(server, server, Host.Current.Scenes.Active.Name == MenuScene ? RaiseLoaded : () => BeginScene(isAnotherPlayer));
    }

    /// <summary>Takes one of the two copies into use, here and in the cloud.</summary>
    private void DataSelection(SaveData record, SaveData server, Action goOn)
    {
        Use(record);
        if (!record.Account.IsGuest)
            Notes.NotesOwner.Value = AuthorizationManager.UserId;
        AuthorizationManager.IsCompared = true;
        if (!server.MinValueDate())
            CloudCopy.TakeNotice(server);
        if (record.MinValueDate())
            OldProgressImport.Run(record);
        ResetLastSave();
        SaveAccount();
        SaveAllData();
        _saving.Finish(); // all that was just noted is about this record
        goOn();
    }

    /// <summary>The hub begins anew with the record as it is now.</summary>
    private void BeginScene(bool isAnotherPlayer)
    {
        _saving.Finish();
        isInitialize = !isAnotherPlayer; // or the present scene would pay him what it still owes to the last one
        LoadingScene.Instance.OrNone()?.LoadScene(GameScene, needAd: false);
    }

    /// <summary>Drops the device's runs and contests that the record's player hasn't learnt about yet.</summary>
    private void ResetLastSave()
    {
        if (!Data.Tutorial.RoguelikeTutorialPart1Completed)
            RoguelikeManager.ResetProgress();
        if (!Data.Tutorial.RoguelikeRacesTutorialCompleted)
            TournamentManager.ResetSaveRace();
        if (!Data.Tutorial.RoguelikeTournamentsTutorialPart2Completed)
            TournamentManager.ResetSaveTournament();
        Notes.RoguelikeTutorialEnterCount.ResetValue();
        if (Data.Tutorial.RoguelikeTournamentsTutorialPart2Completed && TournamentManager.IsActive && TournamentManager.Tournament is null)
            TournamentManager.StartTournament();
    }
}
