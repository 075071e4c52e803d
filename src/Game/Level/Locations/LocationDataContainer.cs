using System.Globalization;

namespace Korvath;

/// <summary>One level: its place, its waves and what opens it.</summary>
public partial class LocationDataContainer : DataAsset
{
    /// <summary>Its number within its group, and its place in the group's list; 0 is the base, -1 the prologue.</summary>
    public int serialNumber;
    public string levelName = "";
    [SpriteKey] public string levelImageSpriteName = "";

    /// <summary>In place of <see cref="levelImageSpriteName"/>, which is painted from the scene, until that has come.</summary>
    [SpriteKey] public string earlyImageSpriteName = "levels/unknown";
    public string localizationKey = "";
    public bool isAlwaysOpened;
    public LocationUnlockType unlockType;
    public CarDetailType carDetailType;

    /// <summary>The player's markers with this number belong to the level. It differs from scene to scene.</summary>
    public int spawnPointId;
    [Optional] public FreeModeLocationData? freeModeLocationData;
    public bool hasStoryMode = true;
    [Optional] public StoryModeLocationData? storyModeLocationData;
    public string sceneName = "";

    /// <summary>The scene comes with downloaded content.</summary>
    public bool loadFromAssetBundle;
    public string assetBundleName = "";
    public List<CutsceneIdItem> introCutsceneIdList = [];
    public List<CutsceneIdItem> outroCutsceneIdList = [];
    public int dangerLevel = 1;

    /// <summary>The most money that a bonus may add to the result.</summary>
    public int battleMoneyMaxAd = 1000;

    /// <summary>For the display of the time machine that leads there.</summary>
    public int year;

    [RunTime] public float levelMoneyMultiplier = 1;
    [RunTime] public float levelDamageMultiplier = 1;
    [RunTime] public float levelHealthMultiplier = 1;

    /// <summary>False while its scene is still to come. One that no list of new content names isn't waited for.</summary>
    public bool canLoadScene => !loadFromAssetBundle || DLC_Manager.Instance.OrNone() is { IsEmptyAssetBundleItemsList: false } manager
        && manager.GetAssetBundleItemByName(assetBundleName) is null or { assetBundle: not null };

    public string previewSpriteName => canLoadScene ? levelImageSpriteName : earlyImageSpriteName;

    /// <summary>The first whole number between the underscores of the scene's name. The secrets' ids grow from it.</summary>
    public int globalSerialNumber
    {
        get
        {
            foreach (var part in sceneName.Split('_'))
                if (int.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
                    return number;
            return 0;
        }
    }

    /// <summary>None for a level whose scene still has to be downloaded.</summary>
    public string? GetSceneName() => loadFromAssetBundle ? DLC_Manager.Instance.OrNone()?.GetSceneNameByAssetBundleName(assetBundleName) : sceneName;

    public class CutsceneIdItem
    {
        public int cutsceneId;
    }
}
