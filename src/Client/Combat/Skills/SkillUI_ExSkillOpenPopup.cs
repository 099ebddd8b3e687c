/*
 * Fills a popup with the icon of the player's current job and with the icon, name and note of the
 * skill passed in ExSkillOpen. Set looks both up in MetaTable.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using changejob_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Tells the player that an advanced skill of his job is unlocked.</summary>
public sealed class SkillUI_ExSkillOpenPopup : UIBase2D, IUIParam<SkillUI_ExSkillOpenPopup.ExSkillOpen>
{
    public Button m_btnClose = null!;
    public Sprite m_sprJobIcon = null!, m_sprSkillIcon = null!;
    public Label m_lbSkillName = null!, m_lbNote = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillExOpenPopup;

    public void Set(ExSkillOpen param)
    {
        // Without a player the job id is 0. If no job row is found, nothing is written, not even
        // the skill's texts.
        if (MetaTable.Instance.Get<changejob_data>(DataManager.Instance.Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0) is not { } job) return;
        m_sprJobIcon.SpriteName = job.ChangeJob_ClassIcon.Trim();
        if (MetaTable.Instance.Get<skill_data>(param.openSkillId) is not { } skill) return;
        (m_sprSkillIcon.SpriteName, m_lbSkillName.Text, m_lbNote.Text) = (skill.IconPath.Trim(), skill.Meta_name, skill.Meta_note);
    }

    public readonly record struct ExSkillOpen(int openSkillId);
}
