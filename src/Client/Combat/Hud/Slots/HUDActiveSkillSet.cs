using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The skill slots of the equipped weapon.</summary>
public sealed class HUDActiveSkillSet : Component
{
    const int SPECIAL_LEVEL = 6;

    public List<HUDActiveSkillLinker> m_ActiveSkills = [];

    /// <summary>Parent of the skill slots and their key labels.</summary>
    public Node m_objSkillRoot = null!;

    /// <summary>Parent of the slot that is shown while the player rides.</summary>
    public Node? m_rootVehicleSkill;

    bool m_bAwaken;

    /// <summary>The special skill slot, which is locked and unlocked together with the other slots.</summary>
    public HUDSpecialSkillSlot? m_SpecialSkill { get; set; }

    public void Initialize()
    {
        for (int i = 0; i < m_ActiveSkills.Count; i++) m_ActiveSkills[i].Initialize(i);
        checkOpenSkillSlot();
    }

    public void ValidateSlots(bool bSwap)
    {
        checkOpenSkillSlot();
        for (int i = 0; i < m_ActiveSkills.Count; i++) SetActiveSkill(i, bSwap, bCheckCoolTime: true);
    }

    public void checkOpenSkillSlot()
    {
        if (UnitManager.Instance?.PC?.p_UnitData is not { } data) return;
        List<ConfigManager.SlotOpenLevel_Skill.SlotOpenLevelList> levels = ConfigManager.Instance.GetSlotOpenLevel_Skill().list;
        m_ActiveSkills.ForEach(linker => linker.CheckOpenSkillSlot(data, levels));
        int special = levels.ElementAtOrDefault(SPECIAL_LEVEL)?.openLevel ?? 0;
        bool open = data.Level >= special || data.IsTransform;
        m_SpecialSkill?.SetLock(!open, open ? 0 : special);
    }

    /// <summary>Updates both slots of a deck position. Also accepts the index of a linked skill; linked skills are numbered after the main skills.</summary>
    public void SetActiveSkill(int nIndex, bool bChangeSwap, bool bCheckCoolTime)
    {
        if (nIndex >= m_ActiveSkills.Count) nIndex -= m_ActiveSkills.Count;
        if ((uint)nIndex >= (uint)m_ActiveSkills.Count) return;
        m_ActiveSkills[nIndex].Set(bChangeSwap, bCheckCoolTime);
        if (m_bAwaken) m_ActiveSkills[nIndex].SetAwaken(m_ActiveSkills[nIndex].IsLinkerSkill());
    }

    /// <summary>Moves the slots off the screen while the player rides. They stay active, so that their cool-downs continue.</summary>
    public void SetVehicle(bool bVehicle)
    {
        m_objSkillRoot.LocalPosition = bVehicle ? UIManager.HIDE_POS : default;
        m_rootVehicleSkill?.Active = bVehicle;
    }

    public void ShowLinked(bool bShow) => m_ActiveSkills.ForEach(linker => linker.ShowsLinked = bShow);

    public void UpdateActiveSkillData(int nIndex) => m_ActiveSkills.ElementAtOrDefault(nIndex)?.UpdateData();

    public void SetSilence(bool bSilence) => m_ActiveSkills.ForEach(linker => linker.SetSilence(bSilence));

    public void SkillCooltimePause(bool bPause) => m_ActiveSkills.ForEach(linker => linker.SkillCooltimePause(bPause));

    public void UpdateUI()
    {
        foreach (HUDActiveSkillLinker linker in m_ActiveSkills) linker.UpdateBuffState();
    }

    /// <summary>Handles the stages of the awakening, which resets all cool-downs and shows the linked skills.</summary>
    public void SetAwaken(FightingSpiritStatusType_e eStatusType)
    {
        if (eStatusType == FightingSpiritStatusType_e.FightingSpiritStatus_Ing)
        {
            m_ActiveSkills.ForEach(linker => linker.StartAwakenEffect());
            return;
        }
        m_bAwaken = eStatusType == FightingSpiritStatusType_e.FightingSpiritStatus_Ready;
        if (m_bAwaken)
        {
            DataManager.Instance.Access<CoolTime>().ResetActiveSkill();
            m_ActiveSkills.ForEach(linker => linker.CheckCoolTime());
        }
        m_ActiveSkills.ForEach(linker => linker.SetAwaken(m_bAwaken));
    }
}
