using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot of a role skill. <see cref="RoleSkillUI"/> sets its skill and whether it can be used.</summary>
public sealed class HUDRoleSkillSlot : HUDCoolTimeSlot
{
    /// <summary>Seconds after a click in which further clicks are ignored.</summary>
    const float GUARD = 0.5f;

    Routine? m_coSyncPress;

    public int Index { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        SetLock(false, 0);
        ReleaseCotask();
    }

    public void ReleaseCotask()
    {
        m_coSyncPress?.Stop();
        m_coSyncPress = null;
    }

    public void SetVisible(bool bVisible) => setActive(bVisible);

    /// <summary>Shows whether the skill can be used at this moment.</summary>
    public void SetPossible(bool bPossible) => SetEnableButton(bPossible);

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetOpenRoleSkill(Index);

    protected override void OnClickButton()
    {
        InputManager.Instance?.InputRoleSkill(Index);
        ReleaseCotask();
        m_coSyncPress = StartRoutine(coSyncPress());
    }

    IEnumerator coSyncPress()
    {
        SetEnable(false);
        yield return Wait.Seconds(GUARD);
        if (!IsCoolTime) SetEnable(true);
    }
}
