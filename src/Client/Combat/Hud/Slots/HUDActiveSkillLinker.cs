/*
 * Keeps the two slots of one deck position in step: which is in front, which glows and when the
 * linked one is visible. Set reloads the skills and chooses the front slot from the cool-down of
 * the main skill and the choice kept by the character. Bring then records that choice and, if the
 * front slot changes, starts a routine that swaps the two. SetAwaken shows the linked slot behind
 * the main one and later hides it again. Initialize has to run first, since it gives both slots
 * their deck position.
 */
using Ardo.World;

namespace Ardo.Combat;

/// <summary>
/// A deck position with two slots, one for the main skill and one for the linked skill. While the character is awakened, the linked skill may be in front.
/// </summary>
public sealed class HUDActiveSkillLinker : Component
{
    const float SWAP_TIME = 0.2f, END_TIME = 0.4f;
    /// <summary>
    /// Subtracting from 1 gives the link number: 1 - MAIN is link 0, the main skill, and 1 - SUB is
    /// link 1.
    /// </summary>
    const int MAIN = 1, SUB = 0;

    public HUDActiveSkillSlot m_mainSkillSlot = null!, m_subSkillSlot = null!;

    Routine? m_coChangeSkillLink;
    int m_Index, m_nActiveLink;
    bool m_bAwaken, m_bStartAwakenEffect;

    /// <summary>Whether linked skills may be visible. The prologue hides them.</summary>
    public bool ShowsLinked { get; set; } = true;

    /// <summary>Whether both slots hold a skill, and the linked skill is unlocked and may be visible.</summary>
    public bool IsLinkerSkill() => ShowsLinked && m_mainSkillSlot.IsMetaData && m_subSkillSlot is { IsMetaData: true, IsLock: false };

    public void Initialize(int nIndex)
    {
        m_Index = nIndex;
        m_mainSkillSlot.Initialize();
        m_subSkillSlot.Initialize();
        // Set comes after the slots' Initialize, which records the widget depths that Set shifts
        // to put link 1 behind.
        m_mainSkillSlot.Set(new ActiveSkillSlotData(nIndex, 0));
        m_subSkillSlot.Set(new ActiveSkillSlotData(nIndex, 1));
        m_subSkillSlot.Node.Active = false;
    }

    /// <summary>Reloads the skills from the deck and updates which of the two slots is in front.</summary>
    public void Set(bool bChangeSwap, bool bCheckCoolTime)
    {
        // The data comes first, then the cool-down, because the choice below reads IsMetaData and
        // IsCoolTime of the slots.
        UpdateData();
        if (bCheckCoolTime) CheckCoolTime();
        if (!IsLinkerSkill())
        {
            SetAwaken(false);
            m_bStartAwakenEffect = false;
            Bring(MAIN);
        }
        else if (!m_mainSkillSlot.IsCoolTime) Bring(MAIN);
        else if (UnitManager.Instance?.PC?.getRelateActiveSkillOnSpirit(m_Index) is { } linked && linked != (m_nActiveLink == 1))
            Bring(linked ? SUB : MAIN);
        if (!bChangeSwap) return;
        m_mainSkillSlot.PlaySwapEffect(m_mainSkillSlot.IsMetaData);
        m_subSkillSlot.PlaySwapEffect(m_subSkillSlot.IsMetaData && m_bAwaken);
    }

    public void UpdateData()
    {
        m_mainSkillSlot.UpdateData();
        m_subSkillSlot.UpdateData();
    }

    public void CheckCoolTime()
    {
        m_mainSkillSlot.CheckCoolTime();
        if (m_bAwaken) m_subSkillSlot.CheckCoolTime();
    }

    public void SetAwaken(bool bAwaken)
    {
        if (bAwaken == m_bAwaken) return;
        OriginDepth();
        if (bAwaken)
        {
            // Without a usable linked skill m_bAwaken stays false, so a later call can still
            // awaken this position.
            if (!IsLinkerSkill()) return;
            m_bAwaken = true;
            m_subSkillSlot.Node.Active = true;
            m_subSkillSlot.PlayFrontToBackMotion();
            return;
        }
        m_coChangeSkillLink?.Stop();
        m_bStartAwakenEffect = false;
        foreach (HUDActiveSkillSlot slot in (ReadOnlySpan<HUDActiveSkillSlot>)[m_mainSkillSlot, m_subSkillSlot])
        {
            slot.SetAwakenEffect(false);
            slot.PlayAwakenEffect(false);
        }
        // Has to run before m_nActiveLink is reset, as it picks the slot that is behind now.
        ReturnActiveSkillPosition();
        After(END_TIME, EndAwaken);
        (m_bAwaken, m_nActiveLink) = (false, 0);
    }

    public void StartAwakenEffect()
    {
        // The swap routine reads this flag to move the glow to whichever slot comes to the front.
        m_bStartAwakenEffect = true;
        if (!IsLinkerSkill()) return;
        m_mainSkillSlot.SetAwakenEffect(true);
        m_mainSkillSlot.StartPlayAwakeEffect();
    }

    public void CheckOpenSkillSlot(UnitData unitData, IReadOnlyList<ConfigManager.SlotOpenLevel_Skill.SlotOpenLevelList> listLevel)
    {
        m_mainSkillSlot.checkOpenSkillSlot(unitData, listLevel);
        m_subSkillSlot.checkOpenSkillSlot(unitData, listLevel);
    }

    public void SetSilence(bool bSilence)
    {
        m_mainSkillSlot.SetSilence(bSilence);
        m_subSkillSlot.SetSilence(bSilence);
    }

    /// <summary>Pauses the display of the cool-downs. The cool-downs themselves continue, so the display is updated afterwards.</summary>
    public void SkillCooltimePause(bool bPause)
    {
        m_mainSkillSlot.Pause = m_subSkillSlot.Pause = bPause;
        if (!bPause) CheckCoolTime();
    }

    public void UpdateBuffState()
    {
        m_mainSkillSlot.UpdateBuffState();
        if (m_bAwaken) m_subSkillSlot.UpdateBuffState();
    }

    void OriginDepth()
    {
        m_mainSkillSlot.SetChangeDepth(0);
        m_subSkillSlot.SetChangeDepth(1);
    }

    void ReturnActiveSkillPosition() => (m_nActiveLink == 1 ? m_mainSkillSlot : m_subSkillSlot).PlayBackToFrontMotion();

    void EndAwaken()
    {
        // A new awakening within the 0.4 s wait needs the linked slot, so it must not be hidden
        // then.
        if (m_bAwaken) return;
        m_subSkillSlot.Node.Active = false;
        m_mainSkillSlot.ResetPosition();
        m_subSkillSlot.ResetPosition();
    }

    void Bring(int which)
    {
        UpdateLinker(which);
        UnitManager.Instance?.PC?.setRelateActiveSkillOnSpirit(m_Index, which == SUB);
    }

    void UpdateLinker(int which)
    {
        if (m_nActiveLink == 1 - which) return;
        m_nActiveLink = 1 - which;
        // A swap still under way is stopped, or its late depth changes could undo the order that
        // the new swap sets.
        m_coChangeSkillLink?.Stop();
        m_coChangeSkillLink = StartRoutine(coUpdateChankgeSkill(which));
    }

    IEnumerator coUpdateChankgeSkill(int which)
    {
        (HUDActiveSkillSlot front, HUDActiveSkillSlot back) = which == MAIN
            ? (m_mainSkillSlot, m_subSkillSlot)
            : (m_subSkillSlot, m_mainSkillSlot);
        front.PlayBackToFrontMotion();
        back.PlayFrontToBackMotion();
        // Lasts as long as the slots' motion. Only then do the depths change, and with them which
        // slot is clickable.
        yield return Wait.Seconds(SWAP_TIME);
        if (m_bAwaken && m_bStartAwakenEffect)
        {
            front.SetAwakenEffect(true);
            front.StartPlayAwakeEffect();
        }
        back.PlayAwakenEffect(false);
        back.SetAwakenEffect(false);
        front.SetChangeDepth(0);
        back.SetChangeDepth(1);
    }
}
