namespace Ardo.Ui;

/// <summary>On a plate with a sentence: it is seen only while the part whose place it keeps isn't.</summary>
public sealed class Placeholder : Component
{
    public Node m_of = null!;

    protected override void OnEnabled() => LateStep();

    protected override void LateStep() => Node.Get<Widget>()?.Alpha = m_of.ActiveInTree ? 0 : 1;
}
