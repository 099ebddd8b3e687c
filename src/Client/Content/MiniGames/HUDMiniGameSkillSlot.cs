using Ardo.Combat;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Base of the slots for the skill that a mini game gives the player instead of his own.</summary>
public abstract class HUDMiniGameSkillSlot : HUDCoolTimeSlot
{
    protected static PCController? Pc => UnitManager.Instance?.PC;

    public override void Release()
    {
        base.Release();
        m_pMetaData = null;
    }

    public override void OnPressButton(bool bPress)
    {
        if (bPress && m_pMetaData is { } skill) InputManager.Instance?.InputMiniGameSkill(skill.Meta_id);
    }

    protected override bool GetUpdateBuffState() => m_pMetaData is { } skill && Pc is { } pc && pc.p_UnitState.IsSkillChangePossible(skill);
}
