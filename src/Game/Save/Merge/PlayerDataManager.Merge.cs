namespace Korvath;

public partial class PlayerDataManager
{
    /// <summary>The cloud has answered; without a record its answer was a failure.</summary>
    private void Loaded(SaveData? server)
    {
        if (server is null)
            return;
        _saving.Finish();
        DataComparison(server, LocalCopy.Read(server.Account));
    }

    private void DataComparison(SaveData server, SaveData local)
    {
        if (local.Account.Type is AuthorizationManager.AuthorizationType.None or AuthorizationManager.AuthorizationType.Guest)
            local.SetAccount(server.Account);
        switch (SaveMerge.Choose(server, local, canAsk: false))
        {
            case SaveChoice.Server:
                DataSelection(server, isFromServer: true);
                break;
            default:
                DataSelection(local, isFromServer: false);
                break;
        }
    }

    /// <summary>Takes a record into use, here and in the cloud.</summary>
    private void DataSelection(SaveData record, bool isFromServer)
    {
        Use(record);
        if (record.MinValueDate())
            OldProgressImport.Run(record);
        ResetLastSave();
        SaveAccount();
        SaveAllData();
        if (isFromServer && Host.Current.Scenes.Active.Name != MenuScene)
            LoadingScene.Instance.OrNone()?.LoadScene(GameScene, needAd: false);
        else
            RaiseLoaded();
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
        PlayerLocalDataController.Instance.RoguelikeTutorialEnterCount.ResetValue();
    }
}
