namespace Korvath;

/// <summary>Sounds by the key under which the game asks for them.</summary>
public class SoundPackList : DataAsset
{
    public List<SoundItem> soundItemList = [];

    /// <summary>The first of this key, or none.</summary>
    public SoundItem? GetSoundItem(string soundKey)
    {
        foreach (var item in soundItemList)
            if (item.soundKey == soundKey)
                return item;
        return null;
    }

    public class SoundItem
    {
        public string soundKey = "";
        public SoundReference soundEvent;
    }
}
