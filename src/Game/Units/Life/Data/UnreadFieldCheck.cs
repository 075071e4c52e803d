using System.Reflection;
using UniUnit;

namespace Korvath;

/// <summary>A number that nobody reads looks as if it did something.</summary>
internal sealed class UnreadFieldCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var skill in content.AllAssets<SkillData>())
            Report(skill, skill.skill.Type, content);
        foreach (var equipment in content.AllAssets<EquipmentData>())
            Report(equipment, equipment.equipment.OrNone()?.GetType(), content);
    }

    private static void Report(DataAsset data, Type? kind, ContentStore content)
    {
        if (kind is null || content.Open(data) is not { } node)
            return;
        foreach (var field in FieldSet.Of(data.GetType()))
            if (field.GetCustomAttribute<ReadByAttribute>() is { } readers && !readers.Includes(kind) && node.Says(field.Name))
                node.Report($"{kind.Name} never reads '{field.Name}', which is for {readers}. If it does now, its class belongs into the field's [ReadBy]");
    }
}
