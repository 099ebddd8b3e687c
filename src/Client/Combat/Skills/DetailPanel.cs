namespace Ardo.Combat;

/// <summary>A panel that a button folds and unfolds with the panel's tween. Whether it is open is stored on the device.</summary>
sealed class DetailPanel
{
    readonly WidgetTween m_tween;
    readonly List<Node> m_icons;
    readonly string m_preference;

    /// <param name="panel">The panel, which has a tween that unfolds it.</param>
    /// <param name="icons">The button's icons for the folded and the open panel.</param>
    /// <param name="preference">Key under which the state is stored.</param>
    public DetailPanel(Node panel, List<Node> icons, string preference)
    {
        (m_tween, m_icons, m_preference, IsOpen) = (panel.Get<WidgetTween>()!, icons, preference, Preferences.GetInt(preference, 0) == 1);
        m_tween.Enabled = false;
        m_tween.Reset(forward: !IsOpen);
        ShowIcon();
    }

    public bool IsOpen { get; private set; }

    public void Toggle()
    {
        IsOpen = !IsOpen;
        m_tween.Play(IsOpen);
        Preferences.Set(m_preference, IsOpen ? 1 : 0);
        ShowIcon();
    }

    void ShowIcon() => (m_icons[0].Active, m_icons[1].Active) = (!IsOpen, IsOpen);
}
