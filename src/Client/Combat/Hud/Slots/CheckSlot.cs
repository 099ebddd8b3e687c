namespace Ardo.Combat;

/// <summary>Base of the slots that are switched on and off.</summary>
public abstract class CheckSlot : ISlot
{
    public Toggle? m_Toggle;

    /// <summary>Whether the slot is on at first.</summary>
    public bool m_StartOnCheck;

    bool m_bValue;

    /// <summary>Called when the player has switched the slot on or off.</summary>
    protected virtual void OnChange(bool bValue)
    {
    }

    protected override void OnCreated()
    {
        if (m_Toggle is not { } toggle) return;
        m_bValue = m_StartOnCheck;
        toggle.Set(m_StartOnCheck, notify: false);
        toggle.Changed.Add(() =>
        {
            // Changed is also invoked once at the start, without a change.
            if (toggle.Value != m_bValue) OnChange(m_bValue = toggle.Value);
        });
    }
}
