using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>A skill of the player's role. Its bar tells it what it holds and when it can be used.</summary>
public sealed class HUDRoleSkillSlot : HUDCoolTimeSlot
{
    /// <summary>Seconds in which a second click counts for nothing.</summary>
    const float GUARD = 0.5f;

    Routine? m_coSyncPress;

    /// <summary>Its place in the bar.</summary>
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

    /// <summary>Shown as of use, or not, at this moment.</summary>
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
