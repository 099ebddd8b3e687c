using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using skill_meta;
using soul_meta;

namespace Ardo.Combat;

/// <summary>The tab for soul skills: the skills that the character has, and the quests that unlock the others.</summary>
public sealed class SkillUI_Soul : Component
{
    const int WORN = 84801, ALWAYS = 84802;

    public RowPool<soul_data> m_reuseGrid = null!;

    /// <summary>The stats of the equipped soul skill, and the permanent stats of all soul skills together.</summary>
    public SkillSoulUI_AbilityCompnent m_worn = null!, m_always = null!;

    /// <summary>Glows when another soul skill has been equipped.</summary>
    public Node m_objEffectEquip = null!;

    IEnumerable<SkillUI_SoulItem> Rows => m_reuseGrid.Rows.OfType<SkillUI_SoulItem>();

    public void Initialize() => m_reuseGrid.Chosen.Add(SelectSoulSkill);

    /// <summary>Fills the list, and selects its first entry.</summary>
    public void UpdateList()
    {
        Release();
        m_reuseGrid.Fill(MetaTable.Instance.All<soul_data>()
            .Where(soul => MetaTable.Instance.Get<skill_data>(soul.Skill_meta_id) is { } skill && skill.Milestone.IsReached()));
        m_reuseGrid.ChooseAt(-1);
        m_reuseGrid.Choose(_ => true);
        UpdateSoulBuff();
        SkillManager.Instance.UpdateBadage();
    }

    public void RefreshSkill()
    {
        m_reuseGrid.Refresh();
        UpdateSoulBuff();
        SkillManager.Instance.UpdateBadage();
    }

    public void RefreshEquip()
    {
        foreach (SkillUI_SoulItem row in Rows) row.UpdateEquip();
        UpdateSoulBuff();
        m_objEffectEquip.Active = false;
        m_objEffectEquip.Active = true;
    }

    public void ShowLevelUpEffect(int skillMetaId)
    {
        foreach (SkillUI_SoulItem row in Rows.Where(row => row.Data.Skill_meta_id == skillMetaId)) row.ShowLevelUpEffect();
    }

    public void UpdateBadge()
    {
        foreach (SkillUI_SoulItem row in Rows) row.UpdateBadge();
    }

    /// <summary>Removes the badges of new soul skills that have been listed.</summary>
    public void Release()
    {
        foreach (soul_data soul in m_reuseGrid.Data) SkillManager.Instance.RemoveUnlockSkill(soul.Skill_meta_id);
    }

    void UpdateSoulBuff()
    {
        skill_data[] open = [.. m_reuseGrid.Data.Select(soul => MetaTable.Instance.Get<skill_data>(soul.Skill_meta_id)).OfType<skill_data>()
            .Where(SkillManager.IsSoulOpen)];
        int worn = DataManager.Instance.Player?[SyncVar.PC_EQUIP_SOULSKILL_META_ID] ?? 0;
        m_worn.UpdateSouls(WORN, open.Where(skill => skill.Meta_id == worn), checkSpirit: true);
        m_always.UpdateSouls(ALWAYS, open, checkSpirit: false);
    }

    internal static void SelectSoulSkill(soul_data soul)
    {
        if (MetaTable.Instance.Get<skill_data>(soul.Skill_meta_id) is { } skill) MessageSender.Instance.SkillSelectSoulItem(skill);
    }
}
