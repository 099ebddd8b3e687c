using Ardo.Data;
using Ardo.Wire;
using mobileunit_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Content;

/// <summary>The slot for the skill of the unit that the player is transformed into.</summary>
public sealed class HUDCrazyDuckSkillSlot : HUDMiniGameSkillSlot
{
    public override void Initialize()
    {
        base.Initialize();
        UpdateIcon(bStartCoolTime: true);
    }

    public void UpdateCoolTime()
    {
        if (m_pMetaData is { } skill) SetCoolTime(CoolTime.eTYPE.Skill, skill.Meta_id);
    }

    /// <summary>Loads the skill as soon as the player is transformed; before that he has none.</summary>
    protected override void UpdateAction()
    {
        base.UpdateAction();
        if (m_pMetaData is null) UpdateIcon(bStartCoolTime: true);
    }

    protected override void SetEnableButton(bool bEnable)
    {
        if (bEnable || m_pMetaData is not null) base.SetEnableButton(bEnable);
    }

    protected override bool GetUpdateBuffState() => Pc?.canActiveSkillShotFrame() == true && base.GetUpdateBuffState();

    protected override skill_data? GetSkillMeta()
    {
        unit_data? duck = MetaTable.Instance.Get<unit_data>(Pc?.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY] ?? 0);
        return MetaTable.Instance.Get<mobileunit_data>(duck?.Mobileunit_meta_id ?? 0)?.AiBossSkillGroups is [var first, ..]
            ? MetaTable.Instance.Get<skill_data>(first.Skill_meta_id01) : null;
    }
}
