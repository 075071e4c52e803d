using Korvath.Records;

namespace Korvath;

/// <summary>How often one lasting upgrade was bought.</summary>
[Record]
public class PumpingRoguelikeSave : CollectionRecord
{
    private int id;
    private int level;

    public PumpingRoguelikeSave() { }

    public PumpingRoguelikeSave(int id, int level = 0)
    {
        this.id = id;
        this.level = level;
    }

    public override string PATH => "roguelikeData/pumping/data/";

    public int ID => id;
    public int CurrentLevel => level;

    public void SetLevel(int index, int level)
    {
        this.level = level;
        Upload(index);
    }
}

/// <summary>The lasting upgrades that the player has bought between runs.</summary>
[Record]
public class PumpingRoguelike : Records.DataCollection<PumpingRoguelikeSave>
{
    public override string PATH => "roguelikeData/pumping/data/";

    public int GetLevel(int id)
    {
        foreach (var step in data)
            if (step.ID == id)
                return step.CurrentLevel;
        return 0;
    }

    public void SetLevel(int id, int level) => Add(new PumpingRoguelikeSave(id, level));

    public override void Add(PumpingRoguelikeSave value)
    {
        var index = data.FindIndex(step => step.ID == value.ID);
        if (index >= 0)
            data[index].SetLevel(index, value.CurrentLevel);
        else
            base.Add(value);
    }
}
