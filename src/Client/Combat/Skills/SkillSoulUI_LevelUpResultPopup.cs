/*
 * Shows the outcome of a level-up attempt and reports it when the window closes. Set picks the
 * success or failure view and fills it from the skill's record, then coBlockClose holds the close
 * button for a moment. The outcome stays in m_outcome so that OnClose can send it on as a message.
 */
using Ardo.Data;
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Shows whether the level-up of a soul skill succeeded. The skill window is notified when this window closes.</summary>
public sealed class SkillSoulUI_LevelUpResultPopup : UIBase2D, IUIParam<SkillSoulUI_LevelUpResultPopup.SoulLevelUpResultParam>
{
    const float BLOCK_TIME = 0.3f;
    const string DONE = "[FFF3D6FF]", FAILED = "[F71616FF]";

    public Button m_btnClose = null!;
    public Node m_objInfoSuccess = null!, m_objInfoFail = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbLevelBefore = null!, m_lbLevelCurrent = null!;
    public SkillSoulUI_AbilityCompnent m_ability = null!;

    SoulLevelUpResultParam m_outcome;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillSoulLevelUpResultPopup;

    public void Set(SoulLevelUpResultParam param)
    {
        // Stored before the lookup, so that OnClose has this outcome even if the skill id is
        // unknown.
        m_outcome = param;
        if (MetaTable.Instance.Get<skill_data>(param.skillMetaId) is not { } skill)
        {
            SelfClose();
            return;
        }
        // The record must already hold the new level here: after a success that led to level 5,
        // the window shows 4 and 5; after a failure at level 4, it shows 4 twice.
        int level = SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index ?? 1;
        (m_objInfoSuccess.Active, m_objInfoFail.Active) = (param.result, !param.result);
        (m_lbName.Text, m_sprIcon.SpriteName) = (skill.Meta_name, skill.IconPath);
        m_lbLevelBefore.Text = $"Lv.{(param.result ? level - 1 : level)}";
        m_lbLevelCurrent.Text = $"{(param.result ? DONE : FAILED)}Lv.{level}";
        if (param.result) m_ability.UpdateAbililtyCompare(skill, level - 1, level);
        else m_ability.UpdateAbility(skill, level);
        StartRoutine(coBlockClose());
    }

    protected override void OnClose()
    {
        base.OnClose();
        MessageSender.Instance.SkillLevelUpSoul(m_outcome.result, m_outcome.skillMetaId);
    }

    /// <summary>Disables the close button for a moment, because a second click on the previous window would close this window.</summary>
    IEnumerator coBlockClose()
    {
        m_btnClose.isEnabled = false;
        yield return Wait.Seconds(BLOCK_TIME);
        m_btnClose.isEnabled = true;
    }

    public readonly record struct SoulLevelUpResultParam(bool result, int skillMetaId);
}
