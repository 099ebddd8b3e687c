using Ardo.Data;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The slot for either the main skill or the linked skill of a deck position.</summary>
public sealed class HUDActiveSkillSlot : HUDDeckSlot
{
    const string MOTION = "motion";
    const float MOTION_TIME = 0.2f, BEHIND_SCALE = 0.58f;
    const int LINKED_LEVELS = 3, BEHIND_DEPTH = 10;

    /// <summary>Offset of the slot while the other slot of the same deck position is in front.</summary>
    static readonly Vector3 s_vBehind = new(0, 40, 0);

    SkillDepth[] m_SkillDepth = [];
    Node? m_objEffectAwaken;
    int m_Index, m_nActiveLink;
    float m_fBehind;
    bool m_bAwakenEffect;

    /// <summary>A widget of the slot, and its depth while the slot is in front.</summary>
    readonly record struct SkillDepth(Widget Widget, int Depth);

    public bool IsMetaData => m_pMetaData is not null;

    public override void Initialize()
    {
        m_SkillDepth = [.. Node.GetAll<Widget>(below: true, inactive: true).Select(widget => new SkillDepth(widget, widget.Depth))];
        base.Initialize();
        PlayAwakenEffect(false);
        SetLock(false, 0);
    }

    public override void Release()
    {
        base.Release();
        m_pMetaData = null;
    }

    public override void Set(iSlotData data)
    {
        if (data is not ActiveSkillSlotData skill) return;
        (m_Index, m_nActiveLink) = (skill.nIndex, skill.nActiveLink);
        SetChangeDepth(skill.nActiveLink);
        if (UpdateData()) CheckCoolTime();
    }

    /// <summary>Loads the skill from the deck. Returns whether it has changed.</summary>
    public bool UpdateData()
    {
        skill_meta.skill_data? skill = SkillManager.Instance.GetActiveSkill(m_nActiveLink, m_Index);
        if (skill is null)
        {
            SetIcon(null);
            EndCoolTime();
            m_pMetaData = null;
            return false;
        }
        if (skill == m_pMetaData) return false;
        m_pMetaData = skill;
        SetIcon(skill.IconPath.Trim());
        SetID(skill.Meta_id);
        return true;
    }

    public void CheckCoolTime()
    {
        if (m_pMetaData is { } skill) SetCoolTime(CoolTime.eTYPE.Skill, skill.Meta_id);
    }

    /// <summary>Locks the slot until the character reaches the required level. A transformed character can use all slots.</summary>
    public void checkOpenSkillSlot(UnitData unitData, IReadOnlyList<ConfigManager.SlotOpenLevel_Skill.SlotOpenLevelList> listLevel)
    {
        int level = listLevel.ElementAtOrDefault(m_Index + (m_nActiveLink * LINKED_LEVELS))?.openLevel ?? 0;
        bool open = unitData.Level >= level || unitData.IsTransform;
        SetLock(!open, open ? 0 : level);
        if (IsCoolTime) SetEnable(false);
    }

    /// <summary>Sets the drawing order: 0 is in front and clickable, 1 is behind.</summary>
    public void SetChangeDepth(int nLink)
    {
        foreach (SkillDepth part in m_SkillDepth) part.Widget.Depth = part.Depth - (nLink * BEHIND_DEPTH);
        SetEnable(nLink == 0 && !IsCoolTime && !IsLock);
    }

    public void PlayFrontToBackMotion() => Move(1);

    public void PlayBackToFrontMotion() => Move(0);

    public void ResetPosition()
    {
        Tween.Stop(this, MOTION);
        Place(0);
    }

    public void SetAwakenEffect(bool bAwakenEffect) => m_bAwakenEffect = bAwakenEffect;

    public void StartPlayAwakeEffect() => PlayAwakenEffect(!IsCoolTime);

    public void PlayAwakenEffect(bool bPlay)
    {
        if (bPlay && IsMetaData) m_objEffectAwaken ??= SlotEffect.Take(this, ConfigData.EFFECT_UI_SLOT_AWAKEN);
        else if (!bPlay) SlotEffect.GiveBack(ref m_objEffectAwaken);
    }

    public void PlaySwapEffect(bool bPlay)
    {
        if (bPlay) SlotEffect.Play(this, ConfigData.EFFECT_UI_SLOT_SWAP);
    }

    public override void EndCoolTime()
    {
        base.EndCoolTime();
        if (m_bAwakenEffect) PlayAwakenEffect(true);
    }

    public override void OnPressButton(bool bPress)
    {
        if (bPress) InputManager.Instance?.InputActiveAttack(m_Index);
    }

    /// <summary>Brings the main skill to the front again when its cool-down ends.</summary>
    protected override void CompleteEndCoolTime()
    {
        base.CompleteEndCoolTime();
        if (UnitManager.Instance?.PC is not { } pc || !(pc.IsReadyAwaken() || pc.IsAwaken())) return;
        pc.setRelateActiveSkillOnSpirit(m_Index, false);
        MessageSender.Instance.GameChangeSkillActive(0, (short)m_Index, bCheckCoolTime: true);
    }

    void Move(float to) => Tween.Run(this, m_fBehind, to, MOTION_TIME, Place, name: MOTION);

    void Place(float behind)
    {
        m_fBehind = behind;
        Node.LocalPosition = s_vBehind * behind;
        Node.LocalScale = new(1 - ((1 - BEHIND_SCALE) * behind));
    }
}
