using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The skills of the weapon in hand.</summary>
public sealed class HUDActiveSkillSet : Component
{
    const int SPECIAL_LEVEL = 6;

    public List<HUDActiveSkillLinker> m_ActiveSkills = [];

    /// <summary>Holds the skills and their keys.</summary>
    public Node m_objSkillRoot = null!;

    bool m_bAwaken;

    public bool IsVehicle { get; private set; }

    /// <summary>Locked and opened together with the other skills.</summary>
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

    /// <summary>The linked skills follow the first ones in the count.</summary>
    public void SetActiveSkill(int nIndex, bool bChangeSwap, bool bCheckCoolTime)
    {
        if (nIndex >= m_ActiveSkills.Count) nIndex -= m_ActiveSkills.Count;
        if ((uint)nIndex >= (uint)m_ActiveSkills.Count) return;
        m_ActiveSkills[nIndex].Set(bChangeSwap, bCheckCoolTime);
        if (m_bAwaken) m_ActiveSkills[nIndex].SetAwaken(m_ActiveSkills[nIndex].IsLinkerSkill());
    }

    /// <summary>A rider has no skills. They are only put out of sight, so that their cool-downs go on.</summary>
    public void SetVehicle(bool bVehicle) =>
        (IsVehicle, m_objSkillRoot.LocalPosition) = (bVehicle, bVehicle ? UIManager.HIDE_POS : default);

    public void UpdateActiveSkillData(int nIndex) => m_ActiveSkills.ElementAtOrDefault(nIndex)?.UpdateData();

    public void SetSilence(bool bSilence) => m_ActiveSkills.ForEach(linker => linker.SetSilence(bSilence));

    public void SkillCooltimePause(bool bPause) => m_ActiveSkills.ForEach(linker => linker.SkillCooltimePause(bPause));

    public void UpdateUI()
    {
        foreach (HUDActiveSkillLinker linker in m_ActiveSkills) linker.UpdateBuffState();
    }

    /// <summary>An awakening makes all skills ready, and shows the linked ones.</summary>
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
