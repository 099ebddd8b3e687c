namespace Ardo.Ui;

/// <summary>Shows its widget only while another node is hidden.</summary>
public sealed class Placeholder : Component
{
    public Node m_of = null!;

    protected override void OnEnabled() => LateStep();

    protected override void LateStep() => Node.Get<Widget>()?.Alpha = m_of.ActiveInTree ? 0 : 1;
}
