/*
 * Fills the window for a finished item, then replays the experience gained in its craft. Set
 * compares the level info from before, carried in the parameter, with what Making holds now, so
 * the player's data must be updated before Set runs. If experience was gained, Set starts
 * MakingLevelAction, which moves the bar level by level. Both draw through ShowSkill, so the
 * routine continues from the picture that Set left.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Ui;
using item_meta;
using makinglevel_meta;

namespace Ardo.Crafts;

/// <summary>Shows a finished item and animates the craft experience that the player got for it.</summary>
public sealed class MakingResult : UIBase2D, IUIParam<MakingResult.MakingResultParam>
{
    const int IN_THE_MAIL = 52410;
    const float SOUND_VOLUME = 0.6f;

    public ItemIcon m_ItemIcon = null!;
    public Label m_lbItemName = null!, m_lbItemCount = null!, m_lbUpItemCount = null!;
    public Sprite m_makingSprite = null!;
    public Label m_lbGetExp = null!, m_lbLevel = null!, m_lbExp = null!;
    public Bar m_progressBar = null!;
    public Node m_objEffectProgress = null!, m_objEffectLevel = null!, m_objLevelupArrow = null!, m_craft = null!;

    /// <summary>Seconds before the experience bar moves, seconds to fill the bar for each level, and the pause while the bar is full.</summary>
    public float m_fPrevActionTime = 0.5f, m_fActionTime = 1, m_fProgressEffectWaitTime = 0.5f;

    /// <summary>Seconds from a level-up to its notice, and to the next movement of the bar.</summary>
    public float m_fLeveupNoticeWaitTime = 0.2f, m_fLevelUpEffectWaitTime = 1;

    static Making Making => DataManager.Instance.Access<Making>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.MakingResult;

    public void Set(MakingResultParam param)
    {
        item_data item = param.m_itemdata;
        m_ItemIcon.Set(item);
        m_lbItemName.Text = item.ItemName.Replace("%n", "");
        m_lbItemName.Color = GameDataFunc.GetItemGradeColor(item.Grade);
        m_lbItemCount.Text = UiFormat.Number(ItemManager.GetItemTotalCount(item.Meta_id));
        m_lbUpItemCount.Text = param.m_bByMail ? LocalizeText.Translation(IN_THE_MAIL, param.m_nMakingCount) : $"(+{param.m_nMakingCount})";
        SoundManager.Instance?.PlayUISound("bundle/sound/ui/ui_platemade", SOUND_VOLUME);
        m_objEffectProgress.Active = m_objEffectLevel.Active = m_objLevelupArrow.Active = false;
        Making.MakingSkilledLevelInfo before = param.m_prevMakingSkillLevelInfo, now = Making.GetLevelInfo(before.MakingSkillMetaId);
        // Without a known craft this section is hidden, and only the item is shown.
        m_craft.Active = Making.GetMakingMeta(before.MakingSkillMetaId) is not null;
        if (Making.GetMakingMeta(before.MakingSkillMetaId) is not { } craft) return;
        m_makingSprite.SpriteName = MakingPossible.GetRecipeIconName((int)craft.Recipe_type);
        // Accumulated experience is compared because MakingSkillExp starts again at each level:
        // going from 80 in level 3 to 20 in level 4 would give -60.
        int learned = now.MakingSkillAccExp - before.MakingSkillAccExp;
        m_lbGetExp.Text = learned > 0 ? $"+{learned}" : "0";
        ShowSkill(craft, before.MakingSkilldLevel, before.MakingSkillExp, before.MakingSkillMaxExp);
        if (learned > 0) StartRoutine(MakingLevelAction(craft, before, now));
    }

    /// <summary>
    /// The routine passes fractions of a point: the text cuts 80.9 to 80, while the bar keeps the
    /// fraction. A size of 0 gives an empty bar instead of a division by zero.
    /// </summary>
    void ShowSkill(makinglevel_data craft, int level, float exp, int size)
    {
        m_lbLevel.Text = $"Lv.{level}/{craft.Level_exp_list.Count}";
        m_lbExp.Text = UiFormat.Ratio((long)exp, size);
        m_progressBar.Value = size > 0 ? exp / size : 0;
    }

    /// <summary>
    /// Makes one pass per level. From level 3 with 80 points to level 5 with 20, the bar starts at
    /// 80, then at 0 for level 4, then runs from 0 to 20 and the routine ends.
    /// </summary>
    IEnumerator MakingLevelAction(makinglevel_data craft, Making.MakingSkilledLevelInfo before, Making.MakingSkilledLevelInfo now)
    {
        yield return Wait.Seconds(m_fPrevActionTime);
        float start = before.MakingSkillExp;
        for (int level = before.MakingSkilldLevel; ; level++, start = 0)
        {
            Making.MakingSkilledLevelInfo whole = level == now.MakingSkilldLevel ? now : Making.CalculateMakingLevelData(craft.Meta_id, level, int.MaxValue);
            for (float time = 0; time < m_fActionTime;)
            {
                time += Clock.Delta;
                // The last frame can overshoot, such as 1.03 of 1 second; the clamp makes the bar
                // stop exactly at its target.
                float share = Math.Clamp(time / m_fActionTime, 0, 1);
                ShowSkill(craft, level, start + ((whole.MakingSkillExp - start) * share), whole.MakingSkillMaxExp);
                yield return null;
            }
            if (level >= now.MakingSkilldLevel) yield break;
            m_objEffectProgress.Active = true;
            yield return Wait.Seconds(m_fProgressEffectWaitTime);
            // The level effect is switched off and on again, so that a second level-up activates
            // it anew.
            m_objEffectProgress.Active = m_objEffectLevel.Active = false;
            m_objEffectLevel.Active = m_objLevelupArrow.Active = true;
            m_lbLevel.Text = $"Lv.{level + 1}/{craft.Level_exp_list.Count}";
            // The delayed call needs its own copy, because level is one variable shared by all
            // passes and changes with level++.
            int reached = level + 1;
            After(m_fLeveupNoticeWaitTime, () => Making.ShowNewLevel(craft.Recipe_type, reached));
            // This wait starts together with the notice's delay, so by default the bar moves 1
            // second after the level-up, not 1.2.
            yield return Wait.Seconds(m_fLevelUpEffectWaitTime);
        }
    }

    [Bound]
    void OnExit()
    {
        SoundManager.Instance?.PlayUISound("bundle/sound/ui/ui_achievement", SOUND_VOLUME);
        SelfClose();
    }

    /// <param name="m_itemdata">The item that was made.</param>
    /// <param name="m_nMakingCount">How many were made.</param>
    /// <param name="m_prevMakingSkillLevelInfo">The player's craft level and experience before.</param>
    /// <param name="m_bByMail">True if the items were sent by mail because the inventory had no room.</param>
    public readonly record struct MakingResultParam(
        item_data m_itemdata, int m_nMakingCount, Making.MakingSkilledLevelInfo m_prevMakingSkillLevelInfo, bool m_bByMail = false);
}
