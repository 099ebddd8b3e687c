using ardo_define;
using Ardo.Data;
using Ardo.Wire;

namespace Ardo.Items;

/// <summary>Lists the stats of a character that the template defines.</summary>
public sealed class CharacterStatList : TStatList<CharacterStatList.CharacterStat>
{
    public List<CharacterStat> m_stats = [];

    /// <summary>Returns the character's stats; by default those of the player.</summary>
    public Func<SyncVar, int> SyncVarGetter { get; set; } = static variable => DataManager.Instance.Player?[variable] ?? 0;

    public override void RecollectClassifications() => m_classifications = [.. m_stats];

    protected override CharacterStatLabel? CreateStatLabel(CharacterStat type)
    {
        if (CopyLabel<CharacterStatLabel>() is not { } label) return null;
        (label.StatClassification, label.StatType, label.SyncVarGetter) = (type.variable, type.statType, variable => SyncVarGetter(variable));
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
