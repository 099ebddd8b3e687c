using Ardo.Options;
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The list of the skills on the open sub-tab.</summary>
public sealed class SkillUI_SkillList : Component
{
    public RowPool<skill_data> m_listSkillItem = null!;

    /// <summary>Index of the deck that decides which skills are marked as equipped.</summary>
    internal int DeckCodeIndex { get; private set; }

    /// <summary>Id of the skill that the window shows.</summary>
    internal int SelectedMetaId { get; private set; }

    IEnumerable<SkillUI_SkillListItem> Rows => m_listSkillItem.Rows.OfType<SkillUI_SkillListItem>();

    public void UpdateList(IReadOnlyList<skill_data> listSkill, int deckCodeIndex)
    {
        Release();
        DeckCodeIndex = deckCodeIndex;
        m_listSkillItem.ScrollToStart();
        m_listSkillItem.Fill(listSkill);
    }

    /// <summary>Updates the marks of equipped skills after a change in the deck.</summary>
    public void RefreshSkill(int deckCodeIndex)
    {
        DeckCodeIndex = deckCodeIndex;
        foreach (SkillUI_SkillListItem row in Rows) row.UpdateEquip();
    }

    public void SkillLevelUp(int metaId)
    {
        foreach (SkillUI_SkillListItem row in Rows.Where(row => row.Data.Meta_id == metaId))
        {
            row.UpdateLevel(showEffect: true);
            SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.SklllUp);
        }
    }

    public void UpdateBadge()
    {
        foreach (SkillUI_SkillListItem row in Rows) row.UpdateBadge();
    }

    public void OnSkillSelectItem(skill_data skillMeta)
    {
        SelectedMetaId = skillMeta.Meta_id;
        foreach (SkillUI_SkillListItem row in Rows) row.UpdateFrame();
    }

    /// <summary>Removes the badges of new skills that have been listed.</summary>
    public void Release()
    {
        foreach (skill_data seen in m_listSkillItem.Data) SkillManager.Instance.RemoveUnlockSkill(seen.Meta_id);
        SkillManager.Instance.UpdateBadage();
    }
}
