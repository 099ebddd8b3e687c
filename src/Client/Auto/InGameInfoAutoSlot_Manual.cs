namespace Ardo.Auto;

/// <summary>Tells apart whether skills are used or left to the player.</summary>
public sealed class InGameInfoAutoSlot_Manual : InGameInfoAutoSlot
{
    public Node m_objManualSlot = null!;

    public override void SetSlot(eAUTO_TYPE eType)
    {
        bool plain = AutoPlayManager.Instance.IsNoneAutoSkill;
        (m_objSlot.Active, m_objManualSlot.Active) = (IsType(eType) && !plain, IsType(eType) && plain);
    }
}
