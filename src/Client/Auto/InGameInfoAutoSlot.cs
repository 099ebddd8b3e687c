namespace Ardo.Auto;

/// <summary>An icon that is shown during certain kinds of automatic play.</summary>
public class InGameInfoAutoSlot : Component
{
    public eAUTO_TYPE AutoType = eAUTO_TYPE.None;

    public Node m_objSlot = null!;

    public bool IsType(eAUTO_TYPE eType) => (eType & AutoType) != 0;

    public virtual void SetSlot(eAUTO_TYPE eType) => m_objSlot.Active = IsType(eType);
}
