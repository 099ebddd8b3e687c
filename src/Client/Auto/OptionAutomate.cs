namespace Ardo.Auto;

/// <summary>The developers' switches for what the game does by itself. Some presses on the version show them, though never in the live game.</summary>
public sealed class OptionAutomate : Component
{
    const int PRESSES = 5;

    /// <summary>One for each switch, in their order.</summary>
    public List<Toggle> m_selectAuto = [];

    public Button m_btnAutomate = null!;
    public Node m_automateObject = null!;

    /// <summary>What stands in their place until then.</summary>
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
