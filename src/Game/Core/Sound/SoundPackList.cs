namespace Korvath;

/// <summary>Sounds by the key under which the game asks for them.</summary>
public class SoundPackList : DataAsset
{
    public List<SoundItem> soundItemList = [];

    public SoundItem? GetSoundItem(string soundKey) => soundItemList.Find(item => item.soundKey == soundKey);

    public class SoundItem
    {
        public string soundKey = "";
        public SoundReference soundEvent;
    }
}
