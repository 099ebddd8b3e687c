using Ardo.Combat;
using ardo_define;
using skill_meta;

namespace Ardo.Quests;

/// <summary>Shows the icon and name of a newly unlocked special attack, or of the weapon swap, in the middle of the screen.</summary>
public sealed class UITutorialInGameSkillUnlock : Component
{
    const float STAYS = 1.6f;

    static readonly Dictionary<DisplayUIType_e, SkillType_e> s_skills = new()
    {
        [DisplayUIType_e.Swap] = SkillType_e.Swap, [DisplayUIType_e.DashAttack] = SkillType_e.DashAttack,
        [DisplayUIType_e.WakeUpAttack] = SkillType_e.WakeUp_Attack, [DisplayUIType_e.SpecialCounter] = SkillType_e.SpecialCounter,
    };

    public Widget m_box = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!;

    /// <summary>Shows the skill for a moment. Does nothing for features without a skill of their own.</summary>
    public IEnumerator Play(DisplayUIType_e type)
    {
        if (!s_skills.TryGetValue(type, out SkillType_e kind) || SkillManager.Instance.GetExtraSkill(kind) is not { IconPath.Length: > 0 } skill) yield break;
        (m_sprIcon.SpriteName, m_lbName.Text) = (skill.IconPath, skill.Meta_name);
        m_box.Node.Active = true;
        yield return NoticeFade.Play(m_box, STAYS);
        m_box.Node.Active = false;
    }
}
