using Ardo.World;

namespace Ardo.Combat;

/// <summary>Base of the slots that show a skill of the deck.</summary>
public abstract class HUDDeckSlot : HUDCoolTimeSlot
{
    /// <summary>Shows the silence icon only if silence blocks this skill.</summary>
    public override void SetSilence(bool bSilence)
    {
        if (!bSilence || m_pMetaData is null) base.SetSilence(false);
        else if (UnitManager.Instance?.PC?.p_UnitState.IsSkillChangePossible(m_pMetaData) == false) base.SetSilence(true);
    }

    protected override bool GetUpdateBuffState() => m_pMetaData is null
        || (UnitManager.Instance?.PC is { } pc && pc.canActiveSkillShotFrame() && pc.p_UnitState.IsSkillChangePossible(m_pMetaData));
}
