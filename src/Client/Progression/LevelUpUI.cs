/*
 * Set writes the new level and the learned skills into the labels, then starts a routine that
 * fades the box in, holds it and fades it out, after which the window closes itself.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Tells for a moment which level the character has reached, and what it has learned with it.</summary>
public sealed class LevelUpUI : UIBase2D, IUIParam<LevelUpUI.Param>
{
    const int LEVEL = 76710, LEARNED = 76711;
    const float APPEARS = 0.25f, STAYS = 2.4f, VANISHES = 0.6f;

    public Widget m_box = null!;
    public Label m_lbLevel = null!;
    public Label m_lbSkills = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LevelUp;

    public override void Initialize()
    {
    }

    public override void Destroy()
    {
    }

    public void Set(Param param)
    {
        // The range starts after the old level, so that a jump over several levels lists the
        // skills of each: from 10 to 12 it covers 11 and 12. nLevel must not be below nBefore,
        // because a negative count makes Range throw.
        string skills = string.Join(", ", Enumerable.Range(param.nBefore + 1, param.nLevel - param.nBefore)
            .SelectMany(SkillManager.Instance.GetListOpenSkill).Select(skill => skill.Meta_name));
        m_lbLevel.Text = LocalizeText.Translation(LEVEL, param.nLevel);
        m_lbSkills.Text = skills.Length > 0 ? LocalizeText.Translation(LEARNED, skills) : "";
        // Ends a fade that is still running, which would otherwise change the same alpha and close
        // the window too early for the new level.
        StopRoutines();
        StartRoutine(coShow());
    }

    IEnumerator coShow()
    {
        for (float time = 0; time < APPEARS + STAYS + VANISHES; time += Clock.Delta)
        {
            // The smaller of the two ramps wins. With 3.25 seconds in all, alpha is 0.5 at 0.125
            // seconds, stays at 1 from 0.25 to 2.65, and is 0.5 again at 2.95.
            m_box.Alpha = Math.Clamp(Math.Min(time / APPEARS, (APPEARS + STAYS + VANISHES - time) / VANISHES), 0, 1);
            yield return null;
        }
        SelfClose();
    }

    public readonly record struct Param(int nBefore, int nLevel);
}
