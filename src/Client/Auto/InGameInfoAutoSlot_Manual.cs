namespace Ardo.Auto;

/// <summary>An icon that also shows whether automatic play uses skills or only normal attacks.</summary>
public sealed class InGameInfoAutoSlot_Manual : InGameInfoAutoSlot
{
    public Node m_objManualSlot = null!;

    public override void SetSlot(eAUTO_TYPE eType)
    {
        bool plain = AutoPlayManager.Instance.IsNoneAutoSkill;
        (m_objSlot.Active, m_objManualSlot.Active) = (IsType(eType) && !plain, IsType(eType) && plain);
    }
}
