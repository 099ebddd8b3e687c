/*
 * Reads a character value through a replaceable getter and writes it, formatted by the
 * corresponding item stat, into the inherited labels.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Wire;

namespace Ardo.Items;

public sealed class CharacterStatLabel : TStatLabel<SyncVar>
{
    /// <summary>The corresponding item stat, which provides the name and the format.</summary>
    public StatType_e StatType { get; set; }

    public Func<SyncVar, int> SyncVarGetter { get; set; } = static _ => 0;

    public override void Refresh()
    {
        if (!Verification()) return;
        int value = SyncVarGetter(StatClassification);
        DataManager.Instance.Access<Stat>().SetStatStringToLabel(StatType, value, m_valueNameLabel, m_valueLabel);
        // Comes last so that a non-empty StrStatName replaces the stat's name.
        if (StrStatName != "") m_valueNameLabel!.Text = StrStatName;
    }
}
