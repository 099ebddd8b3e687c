namespace Ardo.Combat;

/// <summary>Base of the slots in the lower part of the main screen. Each slot shows one skill, item or action.</summary>
public abstract class ISlot : Component
{
    public HUDSlotParts m_parts = null!;

    int m_nDataID;

    /// <summary>Id of the skill or item in the slot.</summary>
    public int ID => m_nDataID;

    public virtual void Initialize()
    {
    }

    public virtual void Release()
    {
    }

    public virtual void Set(iSlotData data)
    {
    }

    public virtual void Reset()
    {
    }

    protected void SetID(int nId) => m_nDataID = nId;

    protected void SetIcon(string? strName)
    {
        m_parts.m_Icon.Active = !string.IsNullOrEmpty(strName);
        if (m_parts.m_Icon.Active) m_parts.m_Icon.SpriteName = strName!;
    }

    protected override void OnDestroyed() => Release();
}
