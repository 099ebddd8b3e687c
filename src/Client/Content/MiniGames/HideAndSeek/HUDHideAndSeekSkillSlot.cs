/*
 * Runs one button in two modes: with a skill in m_pMetaData a press uses that skill, and without
 * one it asks the server to transform the hider or turn him back. HUDHideAndSeekSkillSet picks the
 * mode through SetTransform or SetSkillMeta and calls SetSkillIcon when the transformation has
 * changed. A press in the second mode only sends a request; the icon and the cool-down follow once
 * the set sees the new state.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using skill_meta;

namespace Ardo.Content;

/// <summary>A skill of a seeker, or, without a skill, the button that transforms a hider and turns him back.</summary>
public sealed class HUDHideAndSeekSkillSlot : HUDCoolTimeSlot
{
    const int BUSY = 901009680;

    const float ANSWER = 0.5f;

    int m_nTransformMetaId;
    /// <summary>
    /// The Clock.RealTime from which the next request may be sent, not the time of the last one.
    /// </summary>
    double m_fAsked;
    /// <summary>
    /// The state for which the icon was last set. Requests follow this value, so a press does what
    /// the icon shows.
    /// </summary>
    bool m_bTransform;

    public static bool IsTransformed => UnitManager.Instance?.PC?.p_UnitData.IsTransform == true;

    static ConfigManager.HideAndSeek Config => ConfigManager.Instance.config.minigame.hideandseek;

    public void SetTransform(int nTransformMetaId)
    {
        m_nTransformMetaId = nTransformMetaId;
        setActive(true);
        SetSkillIcon();
    }

    public void SetSkillMeta(int nSkillMetaId)
    {
        // An id without a table row hides the slot, so a seeker's group may fill fewer slots than
        // there are.
        if (MetaTable.Instance.Get<skill_data>(nSkillMetaId) is not { } skill)
        {
            Clear();
            return;
        }
        setActive(true);
        Show(skill, strSwapEffect: null);
    }

    public void SetSkillIcon()
    {
        m_bTransform = IsTransformed;
        SetIcon(m_bTransform ? Config.hide_seek_non_transfer : Config.hide_seek_transfer);
        SetID(0);
    }

    /// <summary>Starts the cool-down between two transformations.</summary>
    public void SetLimitTime() => StartCoolTime(Config.hide_seek_transfer_cooltime * 0.001f, Config.hide_seek_transfer_cooltime * 0.001f);

    public void Clear()
    {
        m_pMetaData = null;
        setActive(false);
    }

    /// <summary>
    /// A key takes the same path as a click, but has to check here that the slot is shown and its
    /// button enabled. A slot without a button counts as enabled.
    /// </summary>
    public void OnKey()
    {
        if (Node.Active && m_Button?.isEnabled != false) OnPressButton(true);
    }

    public override void OnPressButton(bool bPress)
    {
        // While the player uses a gimmick, neither mode sends anything; he only gets a notice.
        if (MiniGameManager.Playing<HideAndSeekGameProcessor>() is { IsInteracting: true }) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BUSY));
        else if (!bPress) return;
        else if (m_pMetaData is { } skill)
        {
            InputManager.Instance?.InputMiniGameSkill(skill.Meta_id);
            SetCoolTime(CoolTime.eTYPE.Skill, skill.Meta_id);
        }
        else if (UnitManager.Instance?.PC is { } pc && Clock.RealTime >= m_fAsked)
        {
            // Ignores further clicks until the server has had time to answer.
            m_fAsked = Clock.RealTime + ANSWER;
            // Id 0 asks to be turned back, as in PrepareUse of the processor; otherwise the id is
            // the unit to become.
            NetworkManager.Instance?.cq_minigame_hidenseek_hide(pc.p_UnitData.InstantID, m_bTransform ? 0 : m_nTransformMetaId);
        }
    }

    protected override bool IsEndWhenEmptySkillCoolTime(CoolTime? data) => false;
}
