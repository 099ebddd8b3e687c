/*
 * Keeps the buffs of a unit in one list and the looks of its conditions in another collection.
 * addBuff and removeBuff maintain the first; OnAttachBuffEffect and OnDetachBuffEffect add and
 * remove a look by the type of the condition. updateRender advances the looks and then fades the
 * unit by its distance from the camera. The glow of a soul skill is kept among the looks too, and
 * is found there under _END.
 */
using ardo_define;
using ardo_msg_buff;
using Ardo.Combat;
using Ardo.Data;
using buff_meta;

namespace Ardo.World;

// Changes a unit's look while it has buffs or conditions.
public sealed partial class UnitRender
{
    const string FURY_EFFECT = "bundle/effect/prefabs/common/fx_berserker_nomal";
    const string FURY_TEXTURE = "bundle/unit/condition_mat_texture/normal_matcap";

    readonly UnitConditionRenders m_UnitConditionRenders = new();
    readonly List<UnitBuff> m_BuffList = [];

    internal UnitConditionRenders Conditions => m_UnitConditionRenders;

    public void updateRender()
    {
        m_UnitConditionRenders.update();
        FadeWithDistance();
    }

    public void addBuff(UnitController unitObj, buff_info2 buffInfo)
    {
        // Ignores the buff if the unit has no UnitParts or the table has no row for it.
        if (m_Owner?.p_UnitParts is null || MetaTable.Instance.Get<buff_data>(buffInfo.Buff_meta_id) is not { } row) return;
        // Must be looked up before the new buff is added: otherwise a first buff would find itself
        // and be removed at once.
        UnitBuff? before = findBuff(buffInfo.Buff_meta_id);
        m_BuffList.Add(new(unitObj, buffInfo, row));
        // Removes the old buff last: a unit that is frozen again must not thaw in between.
        if (before is not null) removeBuff(before);
    }

    public void removeBuff(UnitBuff unitBuff)
    {
        unitBuff.release();
        m_BuffList.Remove(unitBuff);
    }

    public UnitBuff? findBuff(int buffMetaID) => m_BuffList.Find(buff => buff.p_BuffMeta.Meta_id == buffMetaID);

    public void clearBuff()
    {
        // release must not change m_BuffList, or this loop would throw. The list is cleared
        // afterwards in one go.
        foreach (UnitBuff buff in m_BuffList) buff.release();
        m_BuffList.Clear();
    }

    public void OnAttachBuffEffect(StatType_e eBuffState, buff_data buffMetaData)
    {
        if (m_Owner is not { } unit) return;
        // Only these four conditions change the look; others give null and add nothing.
        UnitConditionRender? look = eBuffState switch
        {
            StatType_e.State_Freezing => new UnitConditionRender_Freezing(buffMetaData, unit),
            StatType_e.State_Slow => new UnitConditionRender_Slow(buffMetaData, unit),
            StatType_e.State_Shock => new UnitConditionRender_ElectricShock(buffMetaData, unit),
            StatType_e.State_Silence => new UnitConditionRender_Silence(buffMetaData, unit),
            _ => null,
        };
        if (look is not null) m_UnitConditionRenders.add(look);
    }

    public void OnDetachBuffEffect(StatType_e type)
    {
        if (m_UnitConditionRenders.find(type) is { } look) m_UnitConditionRenders.remove(look);
    }

    /// <summary>Lets the unit glow with the effect and texture of its soul skill's buff, or with the default ones.</summary>
    public void OnAttachBerserkerEffect(int skillMetaID)
    {
        if (m_Owner is not { } unit) return;
        buff_data? soul = SkillManager.Instance.GetSoulSkillBuffMeta(skillMetaID);
        // Each path falls back by itself: a buff with a texture but a null effect path keeps its
        // texture and gets FURY_EFFECT. The row is made only to carry the two paths to the look.
        buff_data paths = new() { EffectPath = soul?.EffectPath ?? FURY_EFFECT, TexturePath = soul?.TexturePath ?? FURY_TEXTURE };
        // Removes a glow that is still there, so that a second call replaces it instead of adding
        // another.
        OnDetachBerserkerEffect();
        m_UnitConditionRenders.add(new UnitConditionRender_Berserker(paths, unit));
    }

    public void OnDetachBerserkerEffect() => OnDetachBuffEffect(StatType_e._END);
}
