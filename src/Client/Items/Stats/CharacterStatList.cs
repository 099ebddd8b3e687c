using ardo_define;
using Ardo.Wire;

namespace Ardo.Items;

/// <summary>Lists the stats of the player's character that the template defines.</summary>
public sealed class CharacterStatList : TStatList<CharacterStatList.CharacterStat>
{
    public List<CharacterStat> m_stats = [];

    public override void RecollectClassifications() => m_classifications = [.. m_stats];

    protected override CharacterStatLabel? CreateStatLabel(CharacterStat type)
    {
        if (CopyLabel<CharacterStatLabel>() is not { } label) return null;
        (label.StatClassification, label.StatType) = (type.variable, type.statType);
        return label;
    }

    protected override void OnCreated()
    {
        RecollectClassifications();
        base.OnCreated();
    }

    /// <summary>A stat of the character, and the corresponding item stat for its name.</summary>
    public sealed class CharacterStat
    {
        public SyncVar variable;
        public StatType_e statType;
    }
}
