namespace Korvath;

// Whoever tries the stages out puts the offer into one of them at each arrival.
public partial class StarterPackOffer
{
    public bool debugMode;
    public int debugStage = 1;
    public bool debugStageCompleted;
    public bool debugStageShowed;

    private void EnterDebugStage()
    {
        if (debugStage is < 1 or > LastStage)
            return;
        for (var stage = 1; stage <= LastStage; stage++)
        {
            _playerData.SetStarterPackOfferStageShowed(stage, stage < debugStage || stage == debugStage && debugStageShowed);
            _playerData.SetStarterPackOfferStageCompleted(stage, stage < debugStage || stage == debugStage && debugStageCompleted);
        }
    }
}
