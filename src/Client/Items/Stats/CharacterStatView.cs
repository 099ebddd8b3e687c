using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;

namespace Ardo.Items;

/// <summary>Lists the combat stats of a character.</summary>
public sealed class CharacterStatView : Component
{
    /// <summary>
    /// The character's stats, each with the item stat that provides its name. The first seven are always shown, the others only if they aren't 0.
    /// </summary>
    static readonly (SyncVar Variable, StatType_e Stat)[] s_stats =
    [
        (SyncVar.UNIT_ATTACKPOWER, StatType_e.AttackPower_Base), (SyncVar.UNIT_DEFENSE, StatType_e.Defense_Base), (SyncVar.UNIT_MAXHP, StatType_e.MaxHp_Base),
        (SyncVar.UNIT_CRITICAL, StatType_e.Critical_Base), (SyncVar.UNIT_CRITICAL_DAMAGE, StatType_e.CriticalDamage_Base),
        (SyncVar.UNIT_PENETRATION, StatType_e.Penetration_Base),
        (SyncVar.UNIT_CRITICAL_RESISTANCE, StatType_e.Critical_Resistance_Base),
        (SyncVar.UNIT_MELEE_DAMAGEDOWN, StatType_e.MeleeDamageDown_Base), (SyncVar.UNIT_RANGE_DAMAGEDOWN, StatType_e.RangeDamageDown_Base),
        (SyncVar.UNIT_STUN_RESIST, StatType_e.Stun_Resist_Base), (SyncVar.UNIT_SILENCE_RESIST, StatType_e.Silence_Resist_Base),
        (SyncVar.UNIT_FREEZING_RESIST, StatType_e.Freezing_Resist_Base), (SyncVar.UNIT_SHOCK_RESIST, StatType_e.Shock_Resist_Base),
        (SyncVar.UNIT_SLOW_RESIST, StatType_e.Slow_Resist_Base),
    ];

    const int ALWAYS = 7;

    public RowPool<StatLine> m_stats = null!;

    /// <summary>The player's socket item sets.</summary>
    public DragonJewelStatInfoGroup? m_jewelSets;

    /// <summary>Shows the stats of the player.</summary>
    public void SetMine()
    {
        Fill(variable => DataManager.Instance.Player?[variable] ?? 0);
        m_jewelSets?.Refresh();
    }

    /// <summary>Shows the stats of the character that the player is viewing.</summary>
    public void SetOther() => Fill(DataManager.Instance.Access<CharacterInfo>().GetSyncVarData);

    void Fill(Func<SyncVar, int> value) => m_stats.Fill(s_stats.Index()
        .Select(stat => (stat.Index, Line: new StatLine(stat.Item.Stat, "", value(stat.Item.Variable))))
        .Where(stat => stat.Index < ALWAYS || stat.Line.Value != 0).Select(stat => stat.Line));
}
