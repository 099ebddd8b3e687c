using System.Globalization;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The lower edge of the screen: the move stick, and how the device is.</summary>
public sealed class InGameInfoBottom : Component
{
    public VirtualPad m_VirtualPad = null!;
    public Label m_lbTime = null!;
    public Bar m_pbBattery = null!;
    public Node m_objNetworkWifi = null!, m_objNetwork3glte = null!;

    public void Initialize() => m_VirtualPad.Initialize();

    protected override void OnEnabled()
    {
        StartRoutine(coUIUpdateClientTime());
        StartRoutine(coUIUpdateNetworkState());
    }

    protected override void OnDisabled() => StopRoutines();

    IEnumerator coUIUpdateClientTime()
    {
        while (true)
        {
            m_lbTime.Text = Clock.Now.ToString("H:mm", CultureInfo.InvariantCulture);
            yield return Wait.RealSeconds(60 - Clock.Now.Second);
        }
    }

    IEnumerator coUIUpdateNetworkState()
    {
        while (true)
        {
            m_objNetworkWifi.Active = Device.Reachability == 2;
            m_objNetwork3glte.Active = !m_objNetworkWifi.Active;
            m_pbBattery.Value = Device.Battery;
            yield return Wait.RealSeconds(1);
        }
    }
}
