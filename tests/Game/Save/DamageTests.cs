using System.Text.RegularExpressions;
using Engine.Platform;
using Korvath;

namespace Tests.Save;

/// <summary>Whatever happens to the device's file, the newest whole copy of the progress goes on, and the log says so once.</summary>
public sealed class DamageTests : SaveFixture
{
    private static readonly Dictionary<string, Func<string, string>> Damages = new()
    {
        ["gone"] = _ => "",
        ["cut off"] = text => text[..(text.Length / 2)],
        ["a letter of the key"] = text => Regex.Replace(text, "(?<=\"KK\": \"....).", AnotherLetter),
        ["a letter of the record"] = text => Regex.Replace(text, "(?<=\"data.json\": \".{80}).", AnotherLetter),
        ["no text as record"] = text => Regex.Replace(text, "(?<=\"data.json\": )\".*\"", "5"),
        ["no text as key"] = text => Regex.Replace(text, "(?<=\"KK\": )\".*\"", "5"),
        ["a letter of a setting"] = text => text.Replace("MusicVolume", "MusikVolume"),
    };

    private string FileOfDevice => Path.Combine(DeviceFolder, "preferences.json");

    /// <summary>Files of earlier versions have no sum: there the damage shows when the record is read.</summary>
    [Theory]
    [InlineData("gone")]
    [InlineData("cut off")]
    [InlineData("a letter of the key")]
    [InlineData("a letter of the record")]
    [InlineData("no text as record")]
    [InlineData("no text as key")]
    [InlineData("a letter of the key", false)]
    [InlineData("no text as record", false)]
    public void The_copy_kept_before_takes_the_place_of_a_damaged_file(string damage, bool hasSum = true)
    {
        PlayTwice();
        if (!hasSum)
            Change(FileOfDevice, static text => Regex.Replace(text, ",\\s*\"sum\": \".*\"", ""));
        Change(FileOfDevice, Damages[damage]);
        Directory.CreateDirectory(FileOfDevice + ".damaged"); // nothing can be set aside
        Start();
        Assert.Equal(700, Data.Money);
        Assert.Single(Log.Entries, static entry => entry.Level != LogLevel.Info);
        Start();
        Assert.Equal(700, Data.Money);
        Assert.DoesNotContain(Log.Entries, static entry => entry.Level != LogLevel.Info);
    }

    [Fact]
    public void Where_no_copy_is_whole_a_scratched_one_is_better_than_none()
    {
        PlayTwice();
        Change(FileOfDevice, Damages["a letter of a setting"]);
        Change(FileOfDevice + ".kept", Damages["a letter of a setting"]);
        Start();
        Assert.Equal(800, Data.Money);
    }

    /// <summary>Leaves a file with 800, and the one before it with 700.</summary>
    private void PlayTwice()
    {
        var before = "";
        foreach (var money in (int[])[700, 800])
        {
            Start();
            Data.Money = money;
            PlayerDataManager.Save();
            Quit();
            if (money == 700)
                before = File.ReadAllText(FileOfDevice);
        }
        File.WriteAllText(FileOfDevice + ".kept", before);
    }

    private static void Change(string file, Func<string, string> change)
    {
        var text = File.ReadAllText(file);
        var changed = change(text);
        Assert.NotEqual(text, changed);
        File.WriteAllText(file, changed);
    }

    private static string AnotherLetter(Match letter) => letter.Value == "x" ? "y" : "x";
}
