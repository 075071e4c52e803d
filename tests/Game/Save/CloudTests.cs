using Korvath;

namespace Tests.Save;

/// <summary>Two devices, one cloud: no change is lost, and nobody's progress ends up in another's.</summary>
public sealed class CloudTests : SaveFixture
{
    private const string Ada = "Players/ada";

    [Fact]
    public void Progress_follows_the_account_to_another_device()
    {
        SignInWith(money: 700);
        Assert.Equal(700, InCloud().Money);
        Later();
        Data.Money = 800;
        Data.Account.NickName = "The \"one\"\\";
        Save();
        Assert.Equal((800, "The \"one\"\\"), (InCloud().Money, InCloud().Account.NickName));
        Assert.Equal(Data.Date, InCloud().Date);

        Start("tablet");
        Connect();
        SignIn();
        Assert.Equal((800, "The \"one\"\\"), (Data.Money, Data.Account.NickName));
    }

    [Fact]
    public void A_write_that_failed_is_made_good_with_the_next_save()
    {
        SignInWith(money: 700);
        Later();
        Cloud.FailsWrites = true;
        Data.Money = 800;
        Save();
        Assert.Equal(700, InCloud().Money);
        Cloud.FailsWrites = false;
        Save();
        Assert.Equal((800, Data.Date), (InCloud().Money, InCloud().Date));

        Cloud.FailsWrites = true;
        Later();
        Data.Money = 900;
        Save();
        Start(); // the device's date is later than the cloud's, so its copy wins
        Connect();
        Assert.Equal((900, 900), (Data.Money, InCloud().Money));
    }

    [Fact]
    public void Without_the_cloud_the_game_plays_on_and_overwrites_nothing()
    {
        SignInWith(money: 700);
        Start("tablet", before: () => Cloud.FailsReads = true);
        Connect();
        Data.Money = 10;
        Save();
        Cloud.FailsReads = false;
        Connect();
        Cloud.FailsReads = true;
        SignIn();
        Save();
        Assert.Equal((10, 700), (Data.Money, InCloud().Money));
    }

    [Fact]
    public void Who_signs_in_without_the_cloud_hears_of_the_failure_last()
    {
        Start();
        var told = new List<string?>();
        AuthorizationManager.OnSignInSuccess += account => told.Add(account?.Name);
        SignIn();
        Assert.Equal(["Ada", null], told);
    }

    [Theory]
    [InlineData("yesButton", null, 700, 700)]
    [InlineData("noButton", "yesButton", 60, 60)]
    [InlineData("noButton", "noButton", 60, 700)]
    [InlineData(null, null, 60, 700)]
    public void A_guest_with_progress_of_his_own_is_asked(string? first, string? second, int money, int inCloud)
    {
        SignInWith(money: 700);
        Start("tablet");
        Connect();
        Data.Money = 50;
        Data.Tutorial.MainTutorialCompleted = true;
        Later();
        Save();
        SignIn();
        Data.Money = 60;
        Save();
        Assert.Equal((60, 700), (Data.Money, InCloud().Money));

        Press(first);
        if (first == "noButton")
            Press(second);
        Frames(20);
        Assert.Equal((money, inCloud), (Data.Money, InCloud().Money));
        Save();
        Start("tablet");
        Connect();
        Assert.Equal((money, inCloud), (Data.Money, InCloud().Money));
    }

    [Fact]
    public void Deleting_the_progress_deletes_it_in_the_cloud_too()
    {
        SignInWith(money: 700);
        PlayerDataManager.ResetSaving(removeOnServer: true);
        Frames(20);
        Assert.Null(ReadCloud());
        Assert.Equal((500, false), (Data.Money, AuthorizationManager.IsAuthorizationOnServer));
    }

    private void SignInWith(int money)
    {
        Start();
        Connect();
        Data.Money = money;
        Data.Tutorial.MainTutorialCompleted = true;
        Save();
        SignIn();
    }

    private void SignIn()
    {
        AuthorizationManager.LogOut(AuthorizationManager.AuthorizationType.Guest);
        AuthorizationManager.SignIn(AuthorizationManager.AuthorizationType.Google);
        Frames(20);
    }

    /// <summary>Presses a button of the question, or closes it without one.</summary>
    private void Press(string? button)
    {
        var question = Assert.IsType<PopupWindow>(UIManager.GetActiveWindow("PopupWindow"));
        if (button is null)
            question.Close();
        else
            (button == "yesButton" ? question.yesButton : question.noButton).Click();
        Frames(3);
    }

    private SaveData InCloud() => SaveData.Parse(ReadCloud()!);

    private string? ReadCloud()
    {
        var fails = Cloud.FailsReads;
        Cloud.FailsReads = false;
        var answer = Cloud.Read(Ada);
        Frames(20);
        Cloud.FailsReads = fails;
        return answer.Result;
    }
}
