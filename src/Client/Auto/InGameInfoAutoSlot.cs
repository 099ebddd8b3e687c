namespace Ardo.Auto;

/// <summary>Shows while the character plays by itself in one of these ways.</summary>
public class InGameInfoAutoSlot : Component
{
    public eAUTO_TYPE AutoType = eAUTO_TYPE.None;

    public Node m_objSlot = null!;

    public bool IsType(eAUTO_TYPE eType) => (eType & AutoType) != 0;

    public virtual void SetSlot(eAUTO_TYPE eType) => m_objSlot.Active = IsType(eType);
}
