/*
 * Leads the player through one level-up attempt on a soul skill. Set fills the window for the
 * present and the next level, and a click sends the request with that next level. The server's
 * answer arrives as a message, is kept in m_result and starts the effect. When the effect ends, or
 * the window closes earlier through SelfClose, the result is passed on to the result window.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Asks whether to level up a soul skill: shows its next level and the chance of success.</summary>
public sealed class SkillSoulUI_LevelUpPopup : UIBase2D, IUIParam<SkillSoulUI_LevelUpPopup.SoulLevelUpParam>
{
    const int TITLE = 21312;
    const float EFFECT_TIME = 1.5f;

    public Button m_btnLevelUp = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbTitle = null!, m_lbName = null!, m_lbLevel = null!, m_lbTargetLevel = null!, m_lbProbability = null!;
    public Node m_objLevelUpFx = null!;
    public SkillSoulUI_AbilityCompnent m_abilityComponent = null!;

    skill_data? m_skillMeta;
    int m_targetLevel;

    /// <summary>The result from the server, which is shown after the effect; null while there is none.</summary>
    SkillSoulUI_LevelUpResultPopup.SoulLevelUpResultParam? m_result;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillSoulLevelUpPopup;

    public override void Initialize()
    {
        m_objLevelUpFx.Active = false;
        On<Message.SkillLevelUpSoulResult>(OnSkillLevelUpSoulResult);
    }

    /// <summary>
    /// Clears the last result first, so that the SelfClose for an unknown skill id opens no result
    /// window.
    /// </summary>
    public void Set(SoulLevelUpParam param)
    {
        (m_result, m_objLevelUpFx.Active, m_btnLevelUp.isEnabled) = (null, false, true);
        m_skillMeta = MetaTable.Instance.Get<skill_data>(param.skillMetaId);
        if (m_skillMeta is not { } skill)
        {
            SelfClose();
            return;
        }
        int level = SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index ?? 1;
        m_targetLevel = level + 1;
        (m_lbTitle.Text, m_lbName.Text, m_sprIcon.SpriteName) = (LocalizeText.Translation(TITLE, skill.Meta_name), skill.Meta_name, skill.IconPath);
        (m_lbLevel.Text, m_lbTargetLevel.Text) = ($"Lv.{level}", $"Lv.{m_targetLevel}");
        // The rate counts in steps of 0.0001, so 2500 gives 0.25. Levels start at 1 but the list
        // at 0: level 3 reads element 2, and a missing entry gives 0.
        KuiUtil.SetRateLabel(m_lbProbability, (skill.SkillLevels?.ElementAtOrDefault(level - 1)?.Levelup_rate ?? 0) * 0.0001f, useLowerColor: true);
        m_abilityComponent.UpdateAbilityToTarget(skill, level, m_targetLevel);
    }

    /// <summary>Opens the result window at once if the player closes this window during the effect.</summary>
    protected override void SelfClose()
    {
        SkillSoulUI_LevelUpResultPopup.SoulLevelUpResultParam? result = m_result;
        // Taken out of the field before closing, so that a second call, such as the one at the end
        // of the effect, can't open the result window again.
        m_result = null;
        base.SelfClose();
        if (result is { } outcome)
            UIManager.Instance?.Open<SkillSoulUI_LevelUpResultPopup, SkillSoulUI_LevelUpResultPopup.SoulLevelUpResultParam>(
                eUI_TYPE.SkillSoulLevelUpResultPopup, outcome);
    }

    [Bound]
    void OnClickLevelUp()
    {
        if (m_skillMeta is { } skill && m_result is null) NetworkManager.Instance?.cq_skill_levelup(skill.Meta_id, m_targetLevel);
    }

    void OnSkillLevelUpSoulResult(Message.SkillLevelUpSoulResult message)
    {
        // Stored before the effect starts, because SelfClose reads it and OnClickLevelUp sends
        // nothing while it is set.
        m_result = new(message.result, message.skillMetaId);
        m_btnLevelUp.isEnabled = false;
        StartRoutine(coWaitForEffect());
    }

    IEnumerator coWaitForEffect()
    {
        m_objLevelUpFx.Active = true;
        yield return Wait.Seconds(EFFECT_TIME);
        SelfClose();
    }

    public readonly record struct SoulLevelUpParam(int skillMetaId);
}
