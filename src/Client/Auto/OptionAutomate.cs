namespace Ardo.Auto;

/// <summary>
/// Switches for developers that make the game play automatically. They appear after several clicks on the version, but never in the live game.
/// </summary>
public sealed class OptionAutomate : Component
{
    const int PRESSES = 5;

    /// <summary>The switches, in the order of UIHide.AutoMachineType.</summary>
    public List<Toggle> m_selectAuto = [];

    public Button m_btnAutomate = null!;
    public Node m_automateObject = null!;

    /// <summary>A note that is shown until the switches appear.</summary>
    public Node m_objNote = null!;

    int clickCount;

    protected override void Start()
    {
        m_btnAutomate.Node.Active = Main.IsDevelopment;
        m_automateObject.Active = false;
        for (int i = 0; i < m_selectAuto.Count; i++)
        {
            UIHide.AutoMachineType type = (UIHide.AutoMachineType)i;
            Toggle toggle = m_selectAuto[i];
            toggle.Set(UIHide.AutoMachine.Instance.GetAuto(type), notify: false);
            toggle.Changed.Add(() => UIHide.AutoMachine.Instance.SetAuto(type, toggle.Value));
        }
    }

    [Bound]
    internal void OnClickAutomate()
    {
        if (++clickCount < PRESSES) return;
        m_automateObject.Active = true;
        m_objNote.Active = false;
    }
}
