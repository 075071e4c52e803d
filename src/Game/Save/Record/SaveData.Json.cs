using System.Text.Encodings.Web;
using System.Text.Json;

namespace Korvath;

public partial class SaveData
{
    /// <summary>The record of a new player.</summary>
    public static SaveData Default(AuthorizationAccount account) => new() { account = account };

    /// <summary>Reads a stored record; what it lacks is as for a new player. Throws <see cref="JsonException"/> for what is no record.</summary>
    public static SaveData Parse(string json)
    {
        var record = Json.Read<SaveData>(json);
        record.Repair();
        if (AppConfigManager.Instance.OrNone()?.gameSettingsData.useCheats == true)
        {
            record.roguelikeData.RCoinValue.Value = 100000;
            record.roguelikeData.TicketsValue.Value = 1000;
        }
        return record;
    }

    public string ToJson() => Json.Write(this);

    /// <summary>A text as a JSON value, with no more escapes than JSON requires.</summary>
    public static string GetJson(string text) => $"\"{JsonEncodedText.Encode(text, JavaScriptEncoder.UnsafeRelaxedJsonEscaping)}\"";

    private void Repair()
    {
        items.DropMissing();
        locations.DropMissing();
        skins.DropMissing();
        abilityWeapons.DropMissing();
        statisticWeapons.DropMissing();
        claimedLuckyWheelRewards.DropMissing();
        cohortDays.DropMissing();
        roguelikeData.Pumping.DropMissing();
        roguelikeData.Cups.DropMissing();
        progressCar.FillMissing(id => new CarSave(id, 0, false, false));
        progressGun.FillMissing(id => new GunSave(id, 0, false, false));
        shops.FillMissing(id => new ShopSave(id, 0, true));
        baseParts.FillMissing(id => new BasePartSave(id, 0));
    }
}
