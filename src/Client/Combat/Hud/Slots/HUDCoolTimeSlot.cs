using System.Globalization;
using Ardo.Data;
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Base of the slots that show a cool-down.</summary>
public abstract class HUDCoolTimeSlot : ClickSlot, IHasTooltip
{
    protected skill_data? m_pMetaData;

    float m_MaxTime, m_CurrentTime;
    double m_fSeen;
    int m_nShownTime;
    bool m_bCoolTime;

    /// <summary>Whether the cool-down display is paused.</summary>
    public bool Pause { get; set; }

    public bool IsCoolTime => m_bCoolTime;

    public bool HasSkill => m_pMetaData is not null;

    public skill_data? Skill => m_pMetaData;

    /// <summary>Seconds for which the slot glows at the end of its cool-down.</summary>
    protected virtual float ReadyGlow => 0.5f;

    /// <summary>Name and description of the skill; empty while the slot is locked.</summary>
    public virtual (string Name, string Help) Tooltip => m_pMetaData is { } skill && !IsLock ? (skill.Meta_name, skill.Meta_note) : default;

    static CoolTime? Model => DataManager.Instance.Access<CoolTime>();

    public override void Initialize()
    {
        base.Initialize();
        m_parts.m_sprReady.Active = false;
        EndCoolTime();
    }

    public override void Release()
    {
        base.Release();
        StopRoutines();
    }

    /// <summary>Shows the running cool-down of a skill, an item or the vehicle. If none is running, clears the display.</summary>
    public void SetCoolTime(CoolTime.eTYPE eType, int nKey)
    {
        float left = 0, max = 0;
        if (CoolTime.GetCoolTime(eType, nKey, ref left, ref max)) StartCoolTime(left, max);
        else EndCoolTime();
    }

    public virtual void StartCoolTime(float fRemainTime, float fMaxTime)
    {
        m_bCoolTime = true;
        m_parts.m_sprCoolTime.Active = true;
        SetEnable(fRemainTime <= 0);
        if (fRemainTime <= 0) return;
        (m_MaxTime, m_CurrentTime, m_nShownTime, m_fSeen) = (fMaxTime, fMaxTime - fRemainTime, -1, Clock.WallTime);
    }

    public virtual void EndCoolTime()
    {
        if (m_bCoolTime)
        {
            m_bCoolTime = false;
            CompleteEndCoolTime();
        }
        SetEnable(!IsLock);
        (m_MaxTime, m_CurrentTime) = (0, 0);
        m_parts.m_lbCoolTime.Text = "";
        m_parts.m_sprCoolTime.Active = false;
    }

    public override void UpdateIcon(bool bStartCoolTime)
    {
        m_pMetaData = GetSkillMeta();
        SetIcon(m_pMetaData?.IconPath.Trim());
        if (m_pMetaData is not null && bStartCoolTime) SetCoolTime(CoolTime.eTYPE.Skill, m_pMetaData.Meta_id);
    }

    /// <summary>
    /// Shows a skill and its cool-down; null empties the slot. <paramref name="strSwapEffect"/> is the effect to play after a weapon swap; null plays none.
    /// </summary>
    protected void Show(skill_data? skill, string? strSwapEffect)
    {
        m_pMetaData = skill;
        SetIcon(skill?.IconPath.Trim());
        if (skill is null)
        {
            SetEnable(false);
            return;
        }
        SetID(skill.Meta_id);
        SetCoolTime(CoolTime.eTYPE.Skill, skill.Meta_id);
        if (strSwapEffect is not null) SlotEffect.Play(this, strSwapEffect);
    }

    /// <summary>Darkens the slot while the character can't use it. Called each frame by the parent screen.</summary>
    public void UpdateBuffState() => SetEnableButton(GetUpdateBuffState());

    protected virtual void SetEnableButton(bool bEnable)
    {
        if (m_parts.m_objDeactive.Active == bEnable) m_parts.m_objDeactive.Active = !bEnable;
    }

    /// <summary>Returns whether the character can use the slot at this moment.</summary>
    protected virtual bool GetUpdateBuffState() => false;

    protected virtual skill_data? GetSkillMeta() => null;

    protected virtual void CompleteEndCoolTime()
    {
        if (!Node.ActiveInTree) return;
        Sprite glow = m_parts.m_sprReady;
        glow.Active = true;
        Tween.Run(this, 1, 0, ReadyGlow, alpha => glow.Alpha = alpha, () => glow.Active = false, name: "ready");
    }

    protected virtual void UpdateAction()
    {
        if (!m_bCoolTime)
        {
            // The skill may have been used without this slot, for example with a key, so its cool-down is checked here.
            if (m_pMetaData is { CoolTime: > 0 } skill && Model?.GetRemainTime(Data.CoolTime.eTYPE.Skill, skill.Meta_id) > 0)
                SetCoolTime(Data.CoolTime.eTYPE.Skill, skill.Meta_id);
            return;
        }
        // Uses wall time: the cool-down also continues during a long frame, or while the slot is hidden.
        double now = Clock.WallTime;
        float passed = (float)(now - m_fSeen);
        m_fSeen = now;
        if (Pause) return;
        m_CurrentTime += passed;
        if (m_MaxTime < m_CurrentTime || IsEndWhenEmptySkillCoolTime(Model)) EndCoolTime();
        else ShowCoolTime();
    }

    /// <summary>Whether the cool-down display has to end because the server has reset all cool-downs.</summary>
    protected virtual bool IsEndWhenEmptySkillCoolTime(CoolTime? data) => data?.isEmptySkillCoolTime() == true;

    protected override void Update() => UpdateAction();

    /// <summary>Returns the remaining time as text: whole seconds, or tenths during the last second.</summary>
    internal static string Format(float fRemain) =>
        fRemain >= 1 ? ((int)fRemain).ToString(CultureInfo.InvariantCulture) : fRemain.ToString("n1", CultureInfo.InvariantCulture);

    void ShowCoolTime()
    {
        float remain = Math.Max(0, m_MaxTime - m_CurrentTime);
        int shown = remain >= 1 ? 10 * (int)remain : (int)MathF.Round(remain * 10);
        if (shown != m_nShownTime)
        {
            m_nShownTime = shown;
            m_parts.m_lbCoolTime.Text = Format(remain);
        }
        m_parts.m_sprCoolTime.FillAmount = 1 - (m_CurrentTime / m_MaxTime);
    }
}
