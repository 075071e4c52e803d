namespace Korvath;

/// <summary>The tabs of the map: one for each group of levels that has a map.</summary>
public class LevelMapCategoryButtonsManager : AbstractCategoryButtonsManager
{
    public LevelMapWindow levelMapWindow;

    protected override void Init()
    {
        AddButton((int)LocationGroupType.Classic, MultiLanguages.CLASSIC_LOCATION_CATEGORY);
        AddButton((int)LocationGroupType.Hardcore, MultiLanguages.HARDCORE_LOCATION_CATEGORY);
        AddButton((int)LocationGroupType.TimeShifting, MultiLanguages.TIMESHIFTING_LOCATION_CATEGORY);
    }

    protected override void OnCategorySelected(int id, bool firstLoad)
    {
        SelectButton(id);
        levelMapWindow.OnLocationCategorySelected((LocationGroupType)id);
    }
}
