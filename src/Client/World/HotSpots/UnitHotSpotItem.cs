/*
 * Shows one pool's buff and remaining time; UnitHotSpotUI assigns the pool and then refreshes the
 * marker in its LateStep.
 */
namespace Ardo.World;

/// <summary>The marker above a pool.</summary>
public sealed class UnitHotSpotItem : Component
{
    public Node m_objBuffOn = null!, m_objBuffOff = null!;
    public Label m_lbName = null!, m_lbTime = null!;

    public SpaInfo? Pool { get; private set; }

    public void Set(SpaInfo? pool)
    {
        Pool = pool;
        Node.Active = pool is not null;
    }

    /// <summary>
    /// Requires a pool from Set; the caller skips markers without one.
    /// </summary>
    public void UpdateSpa()
    {
        (m_objBuffOn.Active, m_objBuffOff.Active) = (Pool!.IsBuff, !Pool.IsBuff);
        (m_lbName.Text, m_lbTime.Text) = (Pool.Buff?.BuffName ?? "", UiFormat.Minutes(Pool.RemainTime));
    }
}
